# Reading the standard library and the engine's core is more than half of a file's compile time, so they are read once.
# CMake's own way to do that would tie ccache's results to one folder: the precompiled file knows where it was made. So
# ccache is told to go by the sum beside it, which is that of their text.
set(standard ${CMAKE_BINARY_DIR}/Standard.pch)
get_directory_property(options COMPILE_OPTIONS)
string(TOUPPER "${CMAKE_BUILD_TYPE}" build_type)
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${build_type}} -std=c++${CMAKE_CXX_STANDARD}")
set(compile ${CMAKE_CXX_COMPILER} ${flags} ${options} ${LIBRARIES_CFLAGS_OTHER} -I${CMAKE_SOURCE_DIR} -x c++-header
            ${CMAKE_CURRENT_LIST_DIR}/Standard.h)
add_custom_command(
  OUTPUT ${standard} ${standard}.sum
  COMMAND ${compile} -fpch-instantiate-templates -Xclang -fno-pch-timestamp -MD -MF ${standard}.d -o ${standard}
  COMMAND ${compile} -E -P | md5sum > ${standard}.sum
  DEPFILE ${standard}.d
  COMMENT "Precompiling the standard library and the engine's core"
  VERBATIM)

file(GLOB_RECURSE all_sources *.cpp)
set_source_files_properties(${all_sources} PROPERTIES OBJECT_DEPENDS ${standard} COMPILE_OPTIONS "-include-pch;Standard.pch")
if(CMAKE_CXX_COMPILER_LAUNCHER)
  list(PREPEND CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_PCH_EXTSUM=1 CCACHE_SLOPPINESS=pch_defines,time_macros)
endif()
