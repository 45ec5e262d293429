# The game's letters, which the printed cards of its server have too.
set(folder ${PROJECT_SOURCE_DIR}/build/packages/node_modules)
set(TITLE_FONT ${folder}/@expo-google-fonts/lalezar/Lalezar_400Regular.ttf)
set(OTHER_FONTS
    ${folder}/vazirmatn/misc/UI/fonts/ttf/Vazirmatn-UI-Medium.ttf
    ${folder}/vazirmatn/OFL.txt)
foreach(font ${TITLE_FONT} ${OTHER_FONTS})
    if(NOT EXISTS ${font})
        message(FATAL_ERROR "The fonts are missing. Run Scripts/install-packages first.")
    endif()
endforeach()

# Makes them, and their licence, a part of the target: the resource NAME, below PREFIX.
function(add_fonts target name prefix)
    set(make_title_font ${PROJECT_SOURCE_DIR}/CMake/title-font.py)
    cmake_path(GET TITLE_FONT FILENAME title)
    set(title ${CMAKE_CURRENT_BINARY_DIR}/${title})
    # Another python3 in the path wouldn't find Debian's packages.
    add_custom_command(OUTPUT ${title} DEPENDS ${make_title_font} ${TITLE_FONT} VERBATIM
        COMMAND /usr/bin/python3 ${make_title_font} ${TITLE_FONT} ${title})
    set(fonts ${title} ${OTHER_FONTS})
    foreach(font ${fonts})
        cmake_path(GET font FILENAME file)
        set_source_files_properties(${font} PROPERTIES QT_RESOURCE_ALIAS ${file})
    endforeach()
    qt_add_resources(${target} ${name} PREFIX ${prefix} FILES ${fonts})
endfunction()
