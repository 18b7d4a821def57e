#pragma once
#include <map>
#include <QByteArray>
#include <string>
#include <vector>

namespace Modules::Communication {

// A matrix as its rows.
using Rows = std::vector<std::vector<double>>;

// The matrices of real numbers in a MATLAB Level-5 file, by name. Throws a std::runtime_error when it is damaged.
std::map<std::string, Rows> ReadMatFile(const QByteArray& file);

}  // namespace Modules::Communication
