// What each folder of Christmas registers. One that joins adds its function here and its call in register.cpp.
#pragma once

class TypeRegistry;

void RegisterChristmasTasks(TypeRegistry& types);
void RegisterChristmasCalendar(TypeRegistry& types);
void RegisterChristmasShop(TypeRegistry& types);
void RegisterChristmasTree(TypeRegistry& types);
void RegisterChristmasTown(TypeRegistry& types);
