// What most tests include.
#pragma once
#include "../src/Precompiled.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QTest>
