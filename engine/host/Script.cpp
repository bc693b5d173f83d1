/*
 * Turns a line of text into calls on a Driver. RunScript cuts the script into steps, looks up the
 * first word of a step in a table of verbs and hands the trimmed rest to that verb's function,
 * which reads its own arguments. The table holds the built-in verbs from its first use, and
 * ScriptStep constants add to it.
 */
#include "engine/host/Script.h"

#include <cstdio>
#include <map>

#include "engine/base/Error.h"
#include "engine/base/Strings.h"
#include "engine/host/Driver.h"
#include "engine/loop/MainThread.h"

namespace dezaz {
namespace {

// Empty unless the text is exactly that many numbers.
std::vector<float> NumbersOf(const std::string& text, size_t count) {
    // With a count of 2, "10 20" gives two numbers, while "10", "10 x" and "10 20 30" give none.
    // Doubled blanks are skipped.
    std::vector<float> numbers;
    for (const std::string& word : Split(text, " ")) {
        if (word.empty()) continue;
        const std::optional<double> number = ParseDouble(word);
        if (!number) return {};
        numbers.push_back(static_cast<float>(*number));
    }
    return numbers.size() == count ? numbers : std::vector<float>();
}

std::vector<float> RequireNumbers(const std::string& text, size_t count) {
    const std::vector<float> numbers = NumbersOf(text, count);
    // An empty list is the sign of failure, so the count must be at least 1.
    Expect(!numbers.empty(), "this step takes {} number(s)", count);
    return numbers;
}

void TapStep(Driver& driver, const std::string& rest) {
    // "tap 100 200" is a place; anything else, even "tap 100", is taken as the name of a target.
    const std::vector<float> place = NumbersOf(rest, 2);
    place.empty() ? driver.Tap(rest) : driver.Tap(Vec2{place[0], place[1]});
}

void DragStep(Driver& driver, const std::string& rest) {
    const std::vector<float> places = RequireNumbers(rest, 4);
    driver.Drag({places[0], places[1]}, {places[2], places[3]});
}

void HoldStep(Driver& driver, const std::string& rest) {
    // "2 play" splits at 1 into the seconds "2" and the target "play". Without a blank the whole
    // text is the number and the target is empty.
    const size_t blank = std::min(rest.find(' '), rest.size());
    driver.Hold(Trim(rest.substr(blank)), RequireNumbers(rest.substr(0, blank), 1)[0]);
}

constexpr double scriptPatienceSeconds = 120;

// Other processes, such as a stand-in's agents, keep to the real clock.
void LingerStep(Driver& driver, const std::string& seconds) {
    // Needs a name to last until the wait returns; a temporary would end at its own semicolon.
    const OutsideWork realTime;
    driver.Wait(RequireNumbers(seconds, 1)[0]);
}

std::map<std::string_view, ScriptStep::Function>& ScriptVerbs() {
    // The keys are views that own no characters, so a verb's text must live as long as the
    // program, as a literal does.
    static std::map<std::string_view, ScriptStep::Function> verbs = {
        {"tap", TapStep},
        {"drag", DragStep},
        {"hold", HoldStep},
        {"type", [](Driver& driver, const std::string& text) { driver.Type(text); }},
        {"enter", [](Driver& driver, const std::string&) { driver.PressKey(Key::Enter); }},
        {"erase", [](Driver& driver, const std::string&) { driver.PressKey(Key::Backspace); }},
        {"back", [](Driver& driver, const std::string&) { driver.Back(); }},
        {"wait", [](Driver& driver, const std::string& seconds) { driver.Wait(RequireNumbers(seconds, 1)[0]); }},
        {"linger", LingerStep},
        {"until", [](Driver& driver, const std::string& target) { driver.WaitFor(target, scriptPatienceSeconds); }},
        {"gone",
         [](Driver& driver, const std::string& target) { driver.WaitUntilGone(target, scriptPatienceSeconds); }},
        {"shot", [](Driver&, const std::string& file) { Driver::Screenshot(file); }},
        {"dump", [](Driver&, const std::string&) { std::fputs(Driver::Dump().c_str(), stdout); }},
    };
    return verbs;
}

}  // namespace

ScriptStep::ScriptStep(std::string_view verb, Function function) {
    // A verb that is already in the table keeps its first function.
    ScriptVerbs().emplace(verb, function);
}

void RunScript(Driver& driver, std::string_view script) {
    // Line breaks and semicolons both end a step, so "type a;b" is the two steps "type a" and "b".
    for (const std::string& piece : Split(ReplaceAll(script, "\n", ";"), ";")) {
        const std::string step = Trim(piece);
        if (step.empty()) continue;
        const size_t blank = std::min(step.find(' '), step.size());
        const auto verb = ScriptVerbs().find(std::string_view(step).substr(0, blank));
        try {
            // Checked inside the try, so that an unknown verb is also reported with its step.
            Expect(verb != ScriptVerbs().end(), "there is no such step; --help lists them");
            verb->second(driver, Trim(step.substr(blank)));
        } catch (const Error& error) {
            // The steps before this one have already taken effect, and those after it are not run.
            Fail("\"{}\": {}", step, error.what());
        }
    }
}

}  // namespace dezaz
