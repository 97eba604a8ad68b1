// What a player meets for the first time, pointed out as its level begins.
#pragma once

class Guide;

// Nothing on levels without a lesson, and on those that were won before.
void ShowLesson(Guide& guide, int level);
