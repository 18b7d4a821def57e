/*
 * Turns table rows into what the tips form shows, either one row by its id or all rows that belong
 * to a level, merged. Lists in the cells are separated by '&', and an empty cell or "0" means
 * none. If nothing is found, the result keeps the type None.
 */
#include "levels/tips/TipsInfo.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tables/DRTipsInfo.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"

#include <algorithm>

static bool UnvalidString(const QString& value) { return value.isEmpty() || value == "0"; }

static QStringList Split(const QString& value) {
    return UnvalidString(value) ? QStringList() : value.split('&', Qt::SkipEmptyParts);
}

static QStringList PromptsOf(const DRTipsInfo& row) {
    // The cell holds the key of a text. The translated text is what gets split, so each
    // translation must carry its own '&' between prompts.
    return UnvalidString(row.Prompts) ? QStringList() : Split(Text(row.Prompts));
}

static bool IsBetween(const QString& range, int levelId) {
    const QStringList ends = range.split('-', Qt::SkipEmptyParts);
    if (ends.size() != 2) return false;
    const int first = ends[0].toInt(), last = ends[1].toInt();
    // Both ends are excluded and must share their thousands: "1001-1005" takes 1003, but
    // "1001-2005" takes nothing.
    return first / 1000 == last / 1000 && first < levelId && levelId < last;
}

// The number may also be the end of a range, or a part of a longer one.
static bool BelongsTo(const DRTipsInfo& row, int levelId) {
    if (UnvalidString(row.LevelId)) return false;
    const QStringList parts = row.LevelId.split('&', Qt::SkipEmptyParts);
    // In "1001-1005" the level 1005 is found by the text search and 1003 by the range.
    return row.LevelId.contains(QString::number(levelId)) ||
           std::ranges::any_of(parts, [levelId](const QString& part) { return IsBetween(part, levelId); });
}

static void ReportMissing(int id) { Log::Error(Format("TipsInfo表格内不存在编号为{0}的数据!", id)); }

TipsInfo TipsInfo::GetTipsInfoByTipsId(int tipsId) {
    const auto* row = GameEntry::DataTable().GetDataRow<DRTipsInfo>(tipsId);
    if (!row) {
        ReportMissing(tipsId);
        return {};
    }
    return {tipsId, ::TipsType(row->TipsType), ::ButtonType(row->BtnType), Split(row->PictureNames), PromptsOf(*row)};
}

TipsInfo TipsInfo::GetTipsInfoByLevelId(int currentLevelId) {
    TipsInfo info;
    bool isFound = false;
    const DataTable* table = GameEntry::DataTable().GetDataTable<DRTipsInfo>();
    if (!table) return info;
    for (const auto& [id, dataRow] : table->Rows()) {
        const auto& row = static_cast<const DRTipsInfo&>(*dataRow);
        if (!BelongsTo(row, currentLevelId)) continue;
        // The first matching row decides type and buttons; later ones only add pictures and
        // prompts.
        if (!std::exchange(isFound, true)) {
            info.TipsType = ::TipsType(row.TipsType);
            info.ButtonType = ::ButtonType(row.BtnType);
        }
        info.PictureNames += Split(row.PictureNames);
        info.Prompts += PromptsOf(row);
    }
    if (!isFound) ReportMissing(0);
    // Reverses the entries within a row too: rows with a, b and then c give c, b, a. Both lists
    // are turned, which keeps pictures and prompts paired when their counts agree.
    std::ranges::reverse(info.PictureNames);
    std::ranges::reverse(info.Prompts);
    return info;
}
