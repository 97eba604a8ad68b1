# What the build makes of data/, beside the program in bin/content: the resources as they are, and each folder of
# data/bundles as an archive, the same bytes at every build. Only what changed is made anew.
set(content ${CMAKE_RUNTIME_OUTPUT_DIRECTORY}/content)
set(packer ${CMAKE_SOURCE_DIR}/cmake/Pack.cmake)

# The list of names is a part of the command, so that a removed file has it run again too.
function(add_content output folder mode)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${folder}/*)
  string(MD5 names "${files}")
  add_custom_command(
    OUTPUT ${output}
    COMMAND ${CMAKE_COMMAND} -DMODE=${mode} -DFROM=${folder} -DTO=${output} -DNAMES=${names} -P ${packer}
    DEPENDS ${files} ${packer}
    COMMENT "Content: ${folder}"
    VERBATIM)
endfunction()

add_content(${content}/resources.stamp ${CMAKE_SOURCE_DIR}/data/resources copy)
set(made ${content}/resources.stamp)

file(GLOB bundles CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/data/bundles ${CMAKE_SOURCE_DIR}/data/bundles/*)
foreach(bundle ${bundles})
  if(IS_DIRECTORY ${CMAKE_SOURCE_DIR}/data/bundles/${bundle})
    add_content(${content}/bundles/${bundle}.zip ${CMAKE_SOURCE_DIR}/data/bundles/${bundle} pack)
    list(APPEND made ${content}/bundles/${bundle}.zip)
  endif()
endforeach()

# Archives of bundles that are no more.
file(GLOB old RELATIVE ${content}/bundles ${content}/bundles/*.zip)
foreach(archive ${old})
  if(NOT ${content}/bundles/${archive} IN_LIST made)
    file(REMOVE ${content}/bundles/${archive})
  endif()
endforeach()

add_custom_target(packed_content ALL DEPENDS ${made})
get_directory_property(programs BUILDSYSTEM_TARGETS)
foreach(program ${programs})
  get_target_property(kind ${program} TYPE)
  if(kind STREQUAL EXECUTABLE)
    add_dependencies(${program} packed_content)
  endif()
endforeach()
