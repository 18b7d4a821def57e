/*
 * Reads the matrices out of a MAT file held in memory. ReadMatFile checks the head and walks the
 * elements behind it, unpacking compressed ones, and ReadMatrix walks the parts inside each matrix
 * with a reader of the same kind. Numbers turns whatever type the values are stored in into
 * doubles. Damaged data ends in a std::runtime_error, whereas elements of other kinds are passed
 * over.
 */
#include "legacy_generator/MatFile.h"

#include <QtEndian>
#include <stdexcept>

using namespace Modules::Communication;

namespace {

// The values are those of the file format, which leaves gaps around Double; they must not be
// renumbered.
enum class Type : quint32 {
    Int8 = 1,
    UInt8,
    Int16,
    UInt16,
    Int32,
    UInt32,
    Single,
    Double = 9,
    Int64 = 12,
    UInt64,
    Matrix,
    Compressed
};

struct Element {
    Type type{};
    QByteArray data;
};

// Reads one element after another: its type, its size, its data.
class Elements {
public:
    explicit Elements(const QByteArray& data) : m_Rest(data) {}

    bool AtEnd() const { return m_Rest.isEmpty(); }
    Element Next() {
        const quint32 type = TakeNumber();
        const quint32 smallSize = type >> 16;  // up to four bytes stand in the place of the size
        // Here the upper half of the first number is the size and the lower half the type:
        // 0x00020001 is two bytes of Int8. All four bytes are taken though only two are kept, so
        // the reader stays aligned.
        if (smallSize > 0) return {Type(type & 0xffff), Take(4).left(smallSize)};
        const quint32 size = TakeNumber();
        const Element element{Type(type), Take(size)};
        // Data is filled up to a multiple of eight bytes: 13 bytes are followed by 3 more, 16 by
        // none. Compressed elements follow each other without a gap.
        const qsizetype padding = element.type == Type::Compressed ? 0 : (8 - size % 8) % 8;
        // When the filling is missing at the very end, mid yields an empty rest instead of an
        // error.
        m_Rest = m_Rest.mid(padding);
        return element;
    }

private:
    // Everything is read through here, so this one check keeps a wrong size from reaching beyond
    // the data.
    QByteArray Take(qsizetype size) {
        if (size > m_Rest.size()) throw std::runtime_error("the MAT file ends within a matrix");
        const QByteArray bytes = m_Rest.left(size);
        m_Rest = m_Rest.mid(size);
        return bytes;
    }
    quint32 TakeNumber() { return qFromLittleEndian<quint32>(Take(4).constData()); }

    QByteArray m_Rest;
};

template <class Number>
std::vector<double> NumbersOf(const QByteArray& data) {
    // Bytes left over after the last whole number are dropped: ten bytes of Int32 give two
    // numbers.
    std::vector<Number> numbers(size_t(data.size()) / sizeof(Number));
    qFromLittleEndian<Number>(data.constData(), qsizetype(numbers.size()), numbers.data());
    return {numbers.begin(), numbers.end()};
}

// Whatever a matrix holds may be stored in a smaller type that is large enough.
std::vector<double> Numbers(const Element& element) {
    switch (element.type) {
        case Type::Int8:
            return NumbersOf<qint8>(element.data);
        case Type::UInt8:
            return NumbersOf<quint8>(element.data);
        case Type::Int16:
            return NumbersOf<qint16>(element.data);
        case Type::UInt16:
            return NumbersOf<quint16>(element.data);
        case Type::Int32:
            return NumbersOf<qint32>(element.data);
        case Type::UInt32:
            return NumbersOf<quint32>(element.data);
        case Type::Int64:
            return NumbersOf<qint64>(element.data);
        case Type::UInt64:
            return NumbersOf<quint64>(element.data);
        case Type::Single:
            return NumbersOf<float>(element.data);
        case Type::Double:
            return NumbersOf<double>(element.data);
        default:
            throw std::runtime_error("the MAT file has a matrix without numbers");
    }
}

void ReadMatrix(const QByteArray& data, std::map<std::string, Rows>& matrices) {
    constexpr quint8 DoubleClass = 6, SingleClass = 7;
    Elements parts(data);
    const QByteArray flags = parts.Next().data;
    // Text, cells and other classes are skipped without an error.
    if (flags.isEmpty() || (flags[0] != DoubleClass && flags[0] != SingleClass)) return;
    // Size, name and values follow the flags in this fixed order, and each call of Next moves on,
    // so none may be left out or swapped.
    const std::vector<double> size = Numbers(parts.Next());
    const std::string name = parts.Next().data.toStdString();
    const std::vector<double> values = Numbers(parts.Next());
    // Only two dimensions are accepted, and neither may be zero, since the lines below divide by
    // them. The product is compared as doubles, so huge sizes can't overflow.
    if (size.size() != 2 || size[0] < 1 || size[1] < 1 || size[0] * size[1] != double(values.size()))
        throw std::runtime_error("the MAT file has a matrix of another size than it says");
    Rows rows(values.size() / size_t(size[1]), std::vector<double>(size_t(size[1])));
    // The file stores column after column. With 2 rows and 3 columns, value 3 goes to row 3 % 2 =
    // 1 and column 3 / 2 = 1.
    for (size_t i = 0; i < values.size(); ++i) rows[i % rows.size()][i / rows.size()] = values[i];
    // A later matrix of the same name replaces the earlier one.
    matrices[name] = std::move(rows);
}

// As Qt wants it: with the size in front, which is only a guess here.
QByteArray Uncompressed(const QByteArray& data) {
    const QByteArray bytes = qUncompress(QByteArray(4, '\0') + data);
    // qUncompress reports a failure only by an empty result.
    if (bytes.isEmpty()) throw std::runtime_error("the MAT file has a matrix that can't be unpacked");
    return bytes;
}

}  // namespace

std::map<std::string, Rows> Modules::Communication::ReadMatFile(const QByteArray& file) {
    constexpr qsizetype HeadSize = 128;
    // The length is given because the expected bytes begin with a zero, which would otherwise end
    // the string at once.
    if (file.size() < HeadSize || file.mid(HeadSize - 4, 4) != QByteArray("\0\1IM", 4))
        throw std::runtime_error("it is no MAT file of level 5 with little-endian numbers");
    std::map<std::string, Rows> matrices;
    for (Elements elements(file.mid(HeadSize)); !elements.AtEnd();) {
        Element element = elements.Next();
        if (element.type == Type::Compressed) element = Elements(Uncompressed(element.data)).Next();
        if (element.type == Type::Matrix) ReadMatrix(element.data, matrices);
    }
    return matrices;
}
