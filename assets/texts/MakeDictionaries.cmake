# Writes a dictionary file for each language of the table of texts:
#     cmake -D TABLE=dictionary.tsv -D FOLDER=… -P MakeDictionaries.cmake
file(READ ${TABLE} table)
string(REPLACE "&" "&amp;" table "${table}")
string(REPLACE "<" "&lt;" table "${table}")
string(REPLACE "\"" "&quot;" table "${table}")

string(FIND "${table}" "\n" end)
string(SUBSTRING "${table}" 0 ${end} header)
string(SUBSTRING "${table}" ${end} -1 rows)
string(REPLACE "\t" ";" languages "${header}")
list(POP_FRONT languages)  # the column of the keys

set(cell "([^\t\n]*)")
set(other_languages "")
foreach(language IN LISTS languages)
    string(REGEX REPLACE "\n${cell}\t${other_languages}${cell}[^\n]*" "\n        <String Key=\"\\1\" Value=\"\\2\" />"
           strings "${rows}")
    file(WRITE ${FOLDER}/${language}/Dictionaries/Default.xml
"<?xml version=\"1.0\" encoding=\"utf-8\"?>
<Dictionaries>
    <Dictionary Language=\"${language}\">${strings}    </Dictionary>
</Dictionaries>
")
    string(APPEND other_languages "[^\t\n]*\t")
endforeach()
