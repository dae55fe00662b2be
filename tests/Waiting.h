#pragma once

#include <QTest>

#include <functional>

/** Lets events run until something is so. The limit is for what never comes: a busy machine may take long. */
inline bool waitFor(const std::function<bool()>& condition) { return QTest::qWaitFor(condition, 60'000); }
