# Compiler settings shared by all targets, and helpers that every folder uses.

add_library(project_options INTERFACE)
target_include_directories(project_options INTERFACE ${CMAKE_SOURCE_DIR})
# The class registry measures fields of classes with virtual functions, which GCC supports and remarks on.
target_compile_options(project_options INTERFACE -Wall -Wextra -Wno-invalid-offsetof -Wno-missing-field-initializers)
# With optimization GCC 12 takes `"a" + text + "b"` for an overflow.
target_compile_options(project_options INTERFACE
    -Wno-restrict -Wno-stringop-overflow -Wno-array-bounds -Wno-maybe-uninitialized)
# Nobody who only wants to play is held up by a warning.
target_compile_options(project_options INTERFACE $<$<NOT:$<CONFIG:Release>>:-Werror>)

add_link_options(-rdynamic)  # call stacks in the log name the functions

set(SANITIZE "" CACHE STRING "Sanitizers to build with, as -fsanitize takes them")
if(SANITIZE)
    add_compile_options(-fsanitize=${SANITIZE} -fno-omit-frame-pointer -fno-sanitize-recover=all)
    add_link_options(-fsanitize=${SANITIZE})
endif()

find_program(CCACHE ccache)
if(CCACHE AND NOT CMAKE_CXX_COMPILER_LAUNCHER)
    # Without these two ccache refuses every file that uses a precompiled header.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
        CCACHE_NOHASHDIR=1 CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} ${CCACHE})
endif()

# sources(VARIABLE FOLDER...): every C++ file below the folders, found again when one is added.
function(sources variable)
    set(found)
    foreach(folder ${ARGN})
        file(GLOB_RECURSE files CONFIGURE_DEPENDS ${folder}/*.cpp)
        list(APPEND found ${files})
    endforeach()
    set(${variable} ${found} PARENT_SCOPE)
endfunction()

# link_whole(TARGET LIBRARY...): links all objects of the libraries. Component classes register themselves when the
# program starts, and nothing else refers to many of them.
function(link_whole target)
    target_link_libraries(${target} PRIVATE ${ARGN})
    foreach(library ${ARGN})
        target_sources(${target} PRIVATE $<TARGET_OBJECTS:${library}>)
    endforeach()
endfunction()
