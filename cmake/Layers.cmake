# One static library per layer of the house. A layer takes every source below its folders, so that a new
# file needs no line here. A layer may only use the layers below it.
function(add_layer name)
    cmake_parse_arguments(LAYER "" "" "FOLDERS;USES;LIBRARIES" ${ARGN})
    set(patterns ${LAYER_FOLDERS})
    list(TRANSFORM patterns APPEND "/*.cpp")
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${patterns})
    if(sources)
        set(visibility PUBLIC)
        add_library(${name} STATIC ${sources})
    else()
        set(visibility INTERFACE)
        add_library(${name} INTERFACE)
    endif()
    target_include_directories(${name} ${visibility} ${PROJECT_SOURCE_DIR}/src)
    target_link_libraries(${name} ${visibility} ${LAYER_USES} ${LAYER_LIBRARIES})

    # A test looks for files that include a layer above. Linkers wouldn't notice: every program has all layers.
    set(usable ${LAYER_FOLDERS})
    foreach(layer ${LAYER_USES})
        get_target_property(folders ${layer} USABLE_FOLDERS)
        list(APPEND usable ${folders})
    endforeach()
    set_target_properties(${name} PROPERTIES USABLE_FOLDERS "${usable}")
    list(JOIN LAYER_FOLDERS " " folders)
    list(JOIN usable "|" usable)
    add_test(NAME Layers.${name}
        COMMAND sh -c "! grep -rsn '^#include \"' ${folders} | grep -vE '\"(${usable})/'"
        WORKING_DIRECTORY ${CMAKE_CURRENT_SOURCE_DIR})
endfunction()

# Makes a program of every .cpp directly in the folder that calls this.
function(add_programs)
    cmake_parse_arguments(PROGRAM "" "PREFIX" "LIBRARIES" ${ARGN})
    file(GLOB sources CONFIGURE_DEPENDS "*.cpp")
    foreach(source ${sources})
        get_filename_component(name ${source} NAME_WE)
        add_executable(${PROGRAM_PREFIX}${name} ${source})
        target_link_libraries(${PROGRAM_PREFIX}${name} PRIVATE ${PROGRAM_LIBRARIES})
    endforeach()
endfunction()
