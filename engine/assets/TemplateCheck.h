// What the content check asks of a template beyond its reader: the names that are looked up only in play.
#pragma once

class Template;

// Reports calls that no component has, objects that a clip moves and doesn't find, animations that a skeleton lacks.
void CheckTemplate(Template& checked);
