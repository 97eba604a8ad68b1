# What the build makes of data/, beside the program in bin/content: the resources as they are, each folder of
# data/bundles as an archive, and each table in its binary form; the same bytes at every build. Only what changed is made
# anew.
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

# What the game knows of its bundles: the list, and the manifest that downloads are checked against.
set(bundle_list ${content}/resources/ABVersionData/ABVersionDataJson.data.json)
set(bundle_manifest ${content}/resources/AssetBundles/assetbundlemanifest.data.json)
set(archives ${made})
list(FILTER archives INCLUDE REGEX "\\.zip$")
add_custom_command(
  OUTPUT ${bundle_list} ${bundle_manifest}
  COMMAND ${CMAKE_COMMAND} -DMODE=list -DFROM=${CMAKE_SOURCE_DIR}/data/bundles "-DARCHIVES=${archives}"
          -DTO=${bundle_list} -DMANIFEST=${bundle_manifest} -P ${packer}
  DEPENDS ${made} ${packer}
  COMMENT "Content: the list of bundles"
  VERBATIM)
list(APPEND made ${bundle_list} ${bundle_manifest})

# Archives of bundles that are no more.
file(GLOB old RELATIVE ${content}/bundles ${content}/bundles/*.zip)
foreach(archive ${old})
  if(NOT ${content}/bundles/${archive} IN_LIST made)
    file(REMOVE ${content}/bundles/${archive})
  endif()
endforeach()

add_custom_target(packed_content ALL DEPENDS ${made})
get_directory_property(programs BUILDSYSTEM_TARGETS)
list(REMOVE_ITEM programs WriteTableFormat WriteTermTables WriteLevelSummaries)  # the content waits for these
foreach(program ${programs})
  get_target_property(kind ${program} TYPE)
  if(kind STREQUAL EXECUTABLE)
    add_dependencies(${program} packed_content)
  endif()
endforeach()

# Terms are written by feature and read by language.
set(terms ${content}/resources/Localization/English.TermTable.json)
add_custom_command(
  OUTPUT ${terms}
  COMMAND WriteTermTables ${content}/resources
  DEPENDS WriteTermTables ${content}/resources.stamp
  COMMENT "Content: the terms of each language"
  VERBATIM)

# The configuration tables. Their format comes from the row classes, which WriteTableFormat knows.
set(format ${CMAKE_BINARY_DIR}/tables.proto)
add_custom_command(OUTPUT ${format} COMMAND WriteTableFormat ${format} DEPENDS WriteTableFormat VERBATIM)

set(made "")
file(GLOB tables CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/data/tables/*.txt)
foreach(table ${tables})
  get_filename_component(name ${table} NAME_WE)
  set(output ${content}/Config_Protobuff/${name}.bytes)
  add_custom_command(
    OUTPUT ${output}
    COMMAND ${CMAKE_COMMAND} -DMODE=encode -DFROM=${table} -DTO=${output} -DFORMAT=${format}
            -DPROTOC=$<TARGET_FILE:protobuf::protoc> -P ${packer}
    DEPENDS ${table} ${format} ${packer}
    COMMENT "Table: ${name}"
    VERBATIM)
  list(APPEND made ${output})
endforeach()
file(GLOB old ${content}/Config_Protobuff/*.bytes)
foreach(table ${old})
  if(NOT ${table} IN_LIST made)
    file(REMOVE ${table})
  endif()
endforeach()
add_custom_target(tables ALL DEPENDS ${made})
add_dependencies(packed_content tables)

# What is asked of levels that aren't played comes from their texts, through the game's own reader.
set(summaries ${content}/resources/TemporaryLevelDatas.data.json)
add_custom_command(
  OUTPUT ${summaries}
  COMMAND WriteLevelSummaries ${summaries}
  DEPENDS WriteLevelSummaries ${terms} ${content}/bundles/level.zip
  COMMENT "Content: what levels ask for"
  VERBATIM)
add_custom_target(level_summaries ALL DEPENDS ${summaries})
add_dependencies(packed_content level_summaries)
