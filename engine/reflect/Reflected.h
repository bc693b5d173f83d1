#pragma once

namespace dezaz {

template <class T>
class TypeBuilder;

}  // namespace dezaz

// Lets the class's REFLECT line (engine/reflect/Reflect.h) name private members. A class whose reflected members
// are all public does not need it.
#define REFLECTED(Class) friend void DescribeType(Class*, ::dezaz::TypeBuilder<Class>&);
