#pragma once

#include "Json.h"

#include <initializer_list>
#include <map>

/** Every message class by name, so that tests can run over all of them. A family takes part with one file that includes
 *  its headers and lists its classes: RECORDS(Alarm, Picture, ...) in the namespace protocol. */
namespace records
{

using Texts = std::vector<std::string>;

/** What a new message writes after it has read the texts one after the other. */
template <class Record>
std::string rewrite(const Texts& texts)
{
    Record record;
    for (const std::string& text : texts) record.Parse(Tree(text.c_str()).get());
    return print(record);
}

using Rewrite = std::string (*)(const Texts&);

std::map<std::string, Rewrite>& all();
/** The same for a class that is given by its name. Without texts this is the text of its defaults. */
std::string rewrite(const std::string& name, const Texts& texts = {});

/** Texts that a record reads one after the other, and a part of what it writes then. */
struct Case
{
    const char* record;
    Texts texts;
    const char* written;
};

void check(const std::vector<Case>& cases);

/** The names are separated by commas. */
bool add(const std::string& names, std::initializer_list<Rewrite> functions);

template <class... Record>
bool add(const std::string& names)
{
    static_assert((std::is_nothrow_move_constructible_v<Record> && ...), "growing lists would copy it");
    return add(names, {&rewrite<Record>...});
}

} // namespace records

#define RECORDS(...) static const bool added = records::add<__VA_ARGS__>(#__VA_ARGS__);
