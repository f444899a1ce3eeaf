/*
 * Lists the fields of the phrase and dictionary records under one package, and registers that
 * package on request.
 */
#include "driftpeak/core/dictionary/Dictionaries.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

// Stands before the descriptions because each of them names it.
static platform::RecordPackage DICTIONARY("com.ziruvurizor.driftpeak.core.dictionary.amf");

// A field added to a struct must be named here too, to be part of its description.
DESCRIBE_RECORD(Phrase, Record, DICTIONARY, id, dictionaryId, resourceId, phraseTypeId)
DESCRIBE_RECORD(PhraseToGroup, Record, DICTIONARY, id, phraseId, groupId, phraseCategoryId, order)
DESCRIBE_RECORD(PhraseGroup, Record, DICTIONARY, id, dictionaryId, resourceNameId, enumName, description,
                phrasesToGroup)
DESCRIBE_RECORD(DictionaryObject, Record, DICTIONARY, id, dictionaryTypeId, cultureCode, phrases, phraseGroup,
                resourceFile)

void RegisterDictionaryRecords() { DICTIONARY.Register(); }

}  // namespace driftpeak::core
