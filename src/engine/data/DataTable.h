#pragma once
#include <functional>
#include <map>
#include <memory>
#include <QByteArray>
#include <QString>
#include <typeindex>

// One row of a table that ships with the application; does not change after it is read.
class DataRow {
public:
    virtual ~DataRow() = default;
    int Id() const { return m_Id; }
    virtual bool ParseDataRow(const QString& line) = 0;  // cells separated by tabs; throws on a cell that does not read
    virtual bool ParseDataRow(const QByteArray& bytes, int startIndex, int length) = 0;

protected:
    int m_Id = 0;
};

// The rows of one table by id.
class DataTable {
public:
    const DataRow* GetDataRow(int id) const;
    const std::map<int, std::unique_ptr<DataRow>>& Rows() const { return m_Rows; }

private:
    friend class DataTables;
    std::map<int, std::unique_ptr<DataRow>> m_Rows;
};

// All loaded tables. A row class is registered under its name; a second table of the same class has a name of its own.
class DataTables {
public:
    template <class Row>
    void RegisterRowClass(const QString& className) {
        m_RowClasses.insert_or_assign(className, RowClass{typeid(Row), [] { return std::make_unique<Row>(); }});
    }
    bool HasRowClass(const QString& className) const { return m_RowClasses.contains(className); }

    // Reads a whole table text. Lines that start with # are comments. One broken line fails the table: false, and
    // `error` names the line.
    bool Load(const QString& rowClassName, const QString& tableName, const QString& text, QString& error);

    template <class Row>
    const Row* GetDataRow(int id, const QString& tableName = {}) const {  // none for an unknown id
        const DataTable* table = GetDataTable<Row>(tableName);
        return table ? static_cast<const Row*>(table->GetDataRow(id)) : nullptr;
    }
    template <class Row>
    const DataTable* GetDataTable(const QString& tableName = {}) const {
        const auto table = m_Tables.find({typeid(Row), tableName});
        return table != m_Tables.end() ? &table->second : nullptr;
    }

private:
    struct RowClass {
        std::type_index type;
        std::function<std::unique_ptr<DataRow>()> make;
    };
    std::map<QString, RowClass> m_RowClasses;
    std::map<std::pair<std::type_index, QString>, DataTable> m_Tables;
};
