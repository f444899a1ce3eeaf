# Writes a number that changes with the SOURCES into a header, OUTPUT.
set(all "")
foreach(source ${SOURCES})
    file(SHA256 ${source} hash)
    string(APPEND all ${hash})
endforeach()
string(SHA256 all "${all}")
file(WRITE ${OUTPUT} "#pragma once\n\nconstexpr char PICTURE_VERSION[] = \"${all}\";\n")
