# Compiler settings shared by all targets, and helpers that every folder uses.

add_library(project_options INTERFACE)
target_include_directories(project_options INTERFACE ${CMAKE_SOURCE_DIR})
# The class registry measures fields of classes with virtual functions, which GCC supports and remarks on.
target_compile_options(project_options INTERFACE -Wall -Wextra -Wno-invalid-offsetof -Wno-missing-field-initializers)
# With optimization GCC 12 takes `"a" + text + "b"` for an overflow.
target_compile_options(project_options INTERFACE -Wno-restrict)

option(STRICT "A warning ends the build" ON)
if(STRICT)
    target_compile_options(project_options INTERFACE -Werror)
endif()

option(UNITS "Compile several sources of a folder at once" OFF)
if(UNITS)
    # GCC takes a source that a unit includes for a header.
    target_compile_options(project_options INTERFACE -Wno-subobject-linkage)
endif()

add_link_options(-rdynamic)  # call stacks in the log name the functions

set(SANITIZE "" CACHE STRING "Sanitizers to build with, as -fsanitize takes them")
if(SANITIZE)
    add_compile_options(-fsanitize=${SANITIZE} -fno-omit-frame-pointer -fno-sanitize-recover=all)
    add_link_options(-fsanitize=${SANITIZE})
    # The sanitizers' own code makes these misfire; the release build has them.
    target_compile_options(project_options INTERFACE -Wno-maybe-uninitialized -Wno-array-bounds -Wno-stringop-overflow)
endif()
if(SANITIZE STREQUAL "thread")
    # With this macro Protobuf's headers give a map two fields that the installed library doesn't know of. The standard
    # library still has to hear of the sanitizer.
    add_compile_options(-U__SANITIZE_THREAD__ -D_GLIBCXX_TSAN=1)
endif()

find_program(CCACHE ccache)
if(CCACHE AND NOT CMAKE_CXX_COMPILER_LAUNCHER)
    # Without these two ccache refuses every file that uses a precompiled header.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
        CCACHE_DEPEND=1 CCACHE_INODECACHE=1 CCACHE_NOHASHDIR=1 CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} ${CCACHE})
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

# data_files(VARIABLE PATTERN...): all files that match, and a list of them. What is made of them depends on the list,
# too, or it would stay as it is when one is deleted.
function(data_files variable)
    file(GLOB_RECURSE found CONFIGURE_DEPENDS ${ARGN})
    set(list ${CMAKE_CURRENT_BINARY_DIR}/${variable}.txt)
    file(CONFIGURE OUTPUT ${list} CONTENT "${found}" @ONLY)
    set(${variable} ${found} ${list} PARENT_SCOPE)
endfunction()

# units(VARIABLE): with UNITS, replaces the sources in the list by units that each include up to 24 of one folder, since
# reading the headers is most of what a source costs. Names that are private to a source must therefore differ within its
# folder. A source with definitions of its own stays alone. The units name no absolute path, so that ccache can serve
# every checkout.
function(units variable)
    if(NOT UNITS)
        return()
    endif()
    set(result)
    set(folders)
    foreach(file ${${variable}})
        get_source_file_property(definitions ${file} COMPILE_DEFINITIONS)
        if(definitions)
            list(APPEND result ${file})
            continue()
        endif()
        file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR} ${file})
        cmake_path(GET path PARENT_PATH folder)
        list(APPEND folders ${folder})
        list(APPEND in_${folder} "#include \"${path}\"\n")
    endforeach()
    list(REMOVE_DUPLICATES folders)
    foreach(folder ${folders})
        list(LENGTH in_${folder} count)
        math(EXPR last "(${count} - 1) / 24")
        math(EXPR size "(${count} + ${last}) / (${last} + 1)")
        foreach(number RANGE ${last})
            math(EXPR first "${number} * ${size}")
            list(SUBLIST in_${folder} ${first} ${size} lines)
            list(JOIN lines "" text)
            set(unit ${CMAKE_CURRENT_BINARY_DIR}/units/${folder}/unit_${number}.cpp)
            file(CONFIGURE OUTPUT ${unit} CONTENT "${text}" @ONLY)
            list(APPEND result ${unit})
        endforeach()
    endforeach()
    set(${variable} ${result} PARENT_SCOPE)
endfunction()

# link_whole(TARGET LIBRARY...): links all objects of the libraries. Component classes register themselves when the
# program starts, and nothing else refers to many of them.
function(link_whole target)
    target_link_libraries(${target} PRIVATE ${ARGN})
    foreach(library ${ARGN})
        target_sources(${target} PRIVATE $<TARGET_OBJECTS:${library}>)
    endforeach()
endfunction()
