# The game's letters, which the printed cards of its server have too.
set(folder ${PROJECT_SOURCE_DIR}/build/packages/node_modules)
set(FONTS
    ${folder}/@expo-google-fonts/lalezar/Lalezar_400Regular.ttf
    ${folder}/vazirmatn/misc/UI/fonts/ttf/Vazirmatn-UI-Medium.ttf
    ${folder}/vazirmatn/OFL.txt)
foreach(font ${FONTS})
    if(NOT EXISTS ${font})
        message(FATAL_ERROR "The fonts are missing. Run Scripts/install-packages first.")
    endif()
endforeach()

# Makes them, and their licence, a part of the target: the resource NAME, below PREFIX.
function(add_fonts target name prefix)
    foreach(font ${FONTS})
        cmake_path(GET font FILENAME file)
        set_source_files_properties(${font} PROPERTIES QT_RESOURCE_ALIAS ${file})
    endforeach()
    qt_add_resources(${target} ${name} PREFIX ${prefix} FILES ${FONTS})
endfunction()
