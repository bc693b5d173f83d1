#pragma once

// DEZAZ_FOR_EACH(m, a, b) becomes m(a) m(b). Each rescan of DEZAZ_RESCAN takes eight more arguments: 170 in all.
#define DEZAZ_FOR_EACH(m, ...) __VA_OPT__(DEZAZ_RESCAN(DEZAZ_EACH1(m, __VA_ARGS__)))
#define DEZAZ_EACH1(m, a, ...) m(a) __VA_OPT__(DEZAZ_EACH2(m, __VA_ARGS__))
#define DEZAZ_EACH2(m, a, ...) m(a) __VA_OPT__(DEZAZ_EACH3(m, __VA_ARGS__))
#define DEZAZ_EACH3(m, a, ...) m(a) __VA_OPT__(DEZAZ_EACH4(m, __VA_ARGS__))
#define DEZAZ_EACH4(m, a, ...) m(a) __VA_OPT__(DEZAZ_EACH5(m, __VA_ARGS__))
#define DEZAZ_EACH5(m, a, ...) m(a) __VA_OPT__(DEZAZ_EACH6(m, __VA_ARGS__))
#define DEZAZ_EACH6(m, a, ...) m(a) __VA_OPT__(DEZAZ_EACH7(m, __VA_ARGS__))
#define DEZAZ_EACH7(m, a, ...) m(a) __VA_OPT__(DEZAZ_EACH8(m, __VA_ARGS__))
#define DEZAZ_EACH8(m, a, ...) m(a) __VA_OPT__(DEZAZ_EACH_AGAIN DEZAZ_PARENTHESES(m, __VA_ARGS__))
#define DEZAZ_EACH_AGAIN() DEZAZ_EACH1
#define DEZAZ_PARENTHESES ()
#define DEZAZ_RESCAN(...) DEZAZ_RESCAN4(DEZAZ_RESCAN4(DEZAZ_RESCAN4(DEZAZ_RESCAN4(__VA_ARGS__))))
#define DEZAZ_RESCAN4(...) DEZAZ_RESCAN1(DEZAZ_RESCAN1(DEZAZ_RESCAN1(DEZAZ_RESCAN1(__VA_ARGS__))))
#define DEZAZ_RESCAN1(...) __VA_ARGS__

// Tells a marked item from a plain one: a mark is a macro that expands to "~, result", anything else gives the
// fallback.
#define DEZAZ_MARKED_OR(...) DEZAZ_SECOND(__VA_ARGS__, )
#define DEZAZ_SECOND(first, second, ...) second

#define DEZAZ_JOIN(a, b) DEZAZ_JOIN_EXPANDED(a, b)
#define DEZAZ_JOIN_EXPANDED(a, b) a##b
