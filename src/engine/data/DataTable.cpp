#include "engine/data/DataTable.h"

#include "engine/data/TextFormat.h"

#include <stdexcept>

const DataRow* DataTable::GetDataRow(int id) const {
    const auto row = m_Rows.find(id);
    return row != m_Rows.end() ? row->second.get() : nullptr;
}

bool DataTables::Load(const QString& rowClassName, const QString& tableName, const QString& text, QString& error) {
    const auto rowClass = m_RowClasses.find(rowClassName);
    if (rowClass == m_RowClasses.end()) {
        error = Format("there is no row class '{0}'", rowClassName);
        return false;
    }
    DataTable table;
    int lineNumber = 0;
    for (QString line : text.split('\n')) {
        ++lineNumber;
        if (line.endsWith('\r')) line.chop(1);
        if (line.startsWith('#') || line.trimmed().isEmpty()) continue;
        try {
            auto row = rowClass->second.make();
            if (!row->ParseDataRow(line)) throw std::runtime_error("the row does not read");
            const int id = row->Id();
            if (!table.m_Rows.try_emplace(id, std::move(row)).second) throw std::runtime_error("the id is taken");
        } catch (const std::exception& fault) {
            error = Format("line {0}: {1}", lineNumber, fault.what());
            return false;
        }
    }
    m_Tables.insert_or_assign({rowClass->second.type, tableName}, std::move(table));
    return true;
}
