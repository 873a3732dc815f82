#include "platform/Recordset.h"

#include <sqlite3.h>

#include <algorithm>
#include <numeric>

#include "platform/Statement.h"
#include "platform/Text.h"

namespace vmreport {

struct Recordset::Row {
  std::vector<Value> values;
  Value id;  // in its table
  bool deleted = false;
};

/// Writes rows to their table as they are saved.
class Recordset::Writer {
 public:
  Writer(Connection& connection, std::string_view table, const Columns& columns)
      : connection_(connection), table_(quoted(table)), columns_(columns) {
    std::string names, marks;
    for (const Column& column : columns_) {
      names += (names.empty() ? "" : ", ") + quoted(column.name);
      marks += marks.empty() ? "?" : ", ?";
    }
    insert_ = "INSERT INTO " + table_ + " (" + names + ") VALUES (" + marks + ")";
  }

  Value insert(const std::vector<Value>& values) {
    run(insert_, values);
    return static_cast<double>(sqlite3_last_insert_rowid(connection_.database_));
  }

  /// Writes the changed fields only: the others may have changed in the database meanwhile.
  void update(const Row& row, const std::vector<Value>& values) {
    std::string changes;
    std::vector<Value> parameters;
    for (std::size_t i = 0; i < values.size(); ++i) {
      if (values[i] == row.values[i]) continue;
      changes += (changes.empty() ? "" : ", ") + quoted(columns_[i].name) + " = ?";
      parameters.push_back(values[i]);
    }
    if (parameters.empty()) return;
    parameters.push_back(row.id);
    run("UPDATE " + table_ + " SET " + changes + " WHERE rowid = ?", parameters);
  }

  void remove(const Row& row) { run("DELETE FROM " + table_ + " WHERE rowid = ?", {row.id}); }

  static std::string quoted(std::string_view name) { return '"' + replaceAll(name, "\"", "\"\"") + '"'; }

 private:
  void run(const std::string& statement, Parameters parameters) {
    Statement::Run(connection_.prepareNative(statement), parameters).next();
  }

  Connection& connection_;
  std::string table_;
  const Columns& columns_;
  std::string insert_;
};

struct Recordset::Rows {
  std::shared_ptr<const Columns> columns = std::make_shared<Columns>();
  std::vector<Row> rows;
  std::size_t deleted = 0;
  bool open = false;
  bool writable = true;
  std::unique_ptr<Writer> writer;
};

const std::string& Field::Name() const {
  return column().name;
}
Kind Field::Type() const {
  return column().kind;
}
int Field::DefinedSize() const {
  return column().size;
}
const Column& Field::column() const {
  return rows_->columns()[index_];
}

const Value& Field::value() const {
  return rows_->value(index_);
}

Field& Field::operator=(const Value& value) {
  rows_->write(index_, value);
  return *this;
}

Recordset::Recordset() = default;
Recordset::Recordset(Recordset&&) noexcept = default;
Recordset& Recordset::operator=(Recordset&&) noexcept = default;
Recordset::~Recordset() = default;

Recordset::Recordset(std::initializer_list<Column> columns) : Recordset(Columns(columns)) {}

Recordset::Recordset(const Columns& columns) : rows_(std::make_shared<Rows>()) {
  rows_->columns = std::make_shared<const Columns>(columns);
  rows_->open = true;
}

Recordset::Recordset(Connection& connection, std::string_view text, Parameters parameters)
    : rows_(std::make_shared<Rows>()) {
  Statement& statement = connection.prepare(text);
  const int width = static_cast<int>(statement.columns()->size());
  rows_->columns = statement.columns();
  rows_->open = true;
  rows_->writable = false;
  for (Statement::Run run(statement, parameters); run.next();) {
    Row& row = rows_->rows.emplace_back();
    row.values.reserve(width);
    for (int i = 0; i < width; ++i) row.values.push_back(run.value(i));
  }
}

Recordset Recordset::table(Connection& connection, std::string_view name) {
  Statement& statement = connection.prepareNative("SELECT *, rowid FROM " + Writer::quoted(name));
  const int width = static_cast<int>(statement.columns()->size()) - 1;
  Recordset result(Columns(statement.columns()->begin(), statement.columns()->end() - 1));
  Rows& shared = *result.rows_;
  for (Statement::Run run(statement, {}); run.next();) {
    Row& row = shared.rows.emplace_back();
    row.values.reserve(width);
    for (int i = 0; i < width; ++i) row.values.push_back(run.value(i));
    row.id = run.value(width);
  }
  shared.writer = std::make_unique<Writer>(connection, name, *shared.columns);
  return result;
}

void Recordset::Append(const Column& column) {
  if (!rows_) rows_ = std::make_shared<Rows>();
  if (rows_->open)
    throw Error(Error::InvalidArgument, "Columns can't be added to an open recordset: " + column.name);
  Columns columns = *rows_->columns;
  columns.push_back(column);
  rows_->columns = std::make_shared<const Columns>(std::move(columns));
}

void Recordset::Open() {
  if (!rows_) rows_ = std::make_shared<Rows>();
  rows_->open = true;
}

void Recordset::Close() {
  *this = Recordset();
}

int Recordset::State() const {
  return rows_ && rows_->open ? Connection::Opened : Connection::Closed;
}

Recordset Recordset::Clone() const {
  shared();
  Recordset clone;
  clone.rows_ = rows_;
  clone.MoveFirst();
  return clone;
}

Recordset::Rows& Recordset::shared() const {
  if (!rows_ || !rows_->open) throw Error(Error::ObjectNotSet, "The recordset is closed");
  return *rows_;
}

const Columns& Recordset::columns() const {
  return *shared().columns;
}

int Recordset::indexOf(std::string_view name) const {
  const Columns& all = columns();
  auto found =
      std::find_if(all.begin(), all.end(), [&](const Column& column) { return column.name == name; });
  if (found == all.end()) {
    found = std::find_if(all.begin(), all.end(),
                         [&](const Column& column) { return sameName(column.name, name); });
  }
  if (found != all.end()) return static_cast<int>(found - all.begin());
  std::string known;
  for (const Column& column : all) known += (known.empty() ? "" : ", ") + column.name;
  throw Error(Error::NoSuchMember, "There is no column \"" + std::string(name) + "\", only " + known);
}

Field Recordset::operator[](std::string_view name) {
  return Field(*this, indexOf(name));
}

Field Recordset::operator[](int position) {
  if (position < 0 || position >= static_cast<int>(columns().size())) {
    throw Error(Error::SubscriptOutOfRange, "There is no column " + std::to_string(position));
  }
  return Field(*this, position);
}

const Value& Recordset::operator[](std::string_view name) const {
  return value(indexOf(name));
}

// Position

std::ptrdiff_t Recordset::visible() const {
  return ordered_ ? order_.size() : shared().rows.size();
}

Recordset::Row* Recordset::rowAt(std::ptrdiff_t position) const {
  if (position < 0 || position >= visible()) return nullptr;
  Row& row = rows_->rows[ordered_ ? order_[position] : position];
  return row.deleted ? nullptr : &row;
}

void Recordset::moveTo(std::ptrdiff_t position, int direction) {
  const std::ptrdiff_t count = visible();
  while (position >= 0 && position < count && !rowAt(position)) position += direction;
  position_ = std::clamp<std::ptrdiff_t>(position, -1, count);
}

bool Recordset::Eof() const {
  return edit_ != Edit::Add && (position_ >= visible() || RecordCount() == 0);
}
bool Recordset::Bof() const {
  return edit_ != Edit::Add && (position_ < 0 || RecordCount() == 0);
}

void Recordset::MoveFirst() {
  Update();
  moveTo(0, 1);
}

void Recordset::MoveNext() {
  Update();
  moveTo(position_ + 1, 1);
}

void Recordset::MovePrevious() {
  Update();
  moveTo(position_ - 1, -1);
}

void Recordset::MoveLast() {
  Update();
  moveTo(visible() - 1, -1);
}

int Recordset::RecordCount() const {
  const Rows& all = shared();
  if (!ordered_) return static_cast<int>(all.rows.size() - all.deleted);
  return static_cast<int>(std::count_if(order_.begin(), order_.end(),
                                        [&](std::size_t index) { return !all.rows[index].deleted; }));
}

int Recordset::AbsolutePosition() const {
  if (!rowAt(position_)) return 0;
  int result = 0;
  for (std::ptrdiff_t i = 0; i <= position_; ++i) result += rowAt(i) != nullptr;
  return result;
}

void Recordset::AbsolutePosition(int position) {
  MoveFirst();
  while (--position > 0) MoveNext();
}

// Reading and writing

const Value& Recordset::value(int column) const {
  if (edit_ != Edit::None) return pending_[column];
  if (const Row* row = rowAt(position_)) return row->values[column];
  throw Error(Error::NoCurrentRow, "There is no current row to read \"" + columns()[column].name + "\" from");
}

void Recordset::write(int column, const Value& value) {
  const Column& field = columns()[column];
  if (!rows_->writable) {
    throw Error(Error::InvalidArgument, "The rows of a statement can't be changed: \"" + field.name + '"');
  }
  if (edit_ == Edit::None) {
    const Row* row = rowAt(position_);
    if (!row) throw Error(Error::NoCurrentRow, "There is no current row to write \"" + field.name + "\" to");
    pending_ = row->values;
    edit_ = Edit::Change;
  }
  pending_[column] = value.isMissing() || value.kind() == Kind::Omitted ? Value(Null)
                     : field.kind == Kind::Empty                        ? value
                                                                        : convert(value, field.kind);
}

void Recordset::AddNew() {
  Update();
  if (!shared().writable) throw Error(Error::InvalidArgument, "The result of a statement takes no new rows");
  pending_.assign(columns().size(), Null);
  edit_ = Edit::Add;
}

void Recordset::Update() {
  if (edit_ == Edit::None) return;
  const Edit edit =
      std::exchange(edit_, Edit::None);  // a row that can't be saved must not block the next one
  if (edit == Edit::Change) {
    Row* row = rowAt(position_);
    if (!row) throw Error(Error::NoCurrentRow, "The row was deleted before its changes were saved");
    if (rows_->writer) rows_->writer->update(*row, pending_);
    row->values = pending_;
    return;
  }
  Value id;
  if (rows_->writer) id = rows_->writer->insert(pending_);
  rows_->rows.push_back({std::move(pending_), id});
  if (ordered_) order_.push_back(rows_->rows.size() - 1);
  position_ = visible() - 1;
}

void Recordset::CancelUpdate() {
  edit_ = Edit::None;
}

void Recordset::Delete() {
  CancelUpdate();
  Row* row = rowAt(position_);
  if (!row) throw Error(Error::NoCurrentRow, "There is no current row to delete");
  if (!rows_->writable) throw Error(Error::InvalidArgument, "The rows of a statement can't be deleted");
  if (rows_->writer) rows_->writer->remove(*row);
  row->deleted = true;
  ++rows_->deleted;
}

bool Recordset::isPending() const {
  return edit_ != Edit::None;
}

void Recordset::Add(std::initializer_list<std::pair<std::string_view, Value>> fields) {
  AddNew();
  for (const auto& [name, value] : fields) (*this)[name] = value;
  Update();
}

void Recordset::Sort(std::string_view fields) {
  struct Key {
    int column;
    bool descending;
  };
  std::vector<Key> keys;
  for (const std::string& field : split(fields, ",")) {
    std::string name = trim(field);
    const std::size_t blank = name.rfind(' ');
    const std::string direction = blank == std::string::npos ? "" : name.substr(blank + 1);
    const bool descending = sameName(direction, "DESC");
    if (descending || sameName(direction, "ASC")) name = trim(name.substr(0, blank));
    if (name.starts_with('[') && name.ends_with(']')) name = name.substr(1, name.size() - 2);
    keys.push_back({indexOf(name), descending});
  }
  Update();
  if (!ordered_) {
    order_.resize(rows_->rows.size());
    std::iota(order_.begin(), order_.end(), 0);
    ordered_ = true;
  }
  std::stable_sort(order_.begin(), order_.end(), [&](std::size_t a, std::size_t b) {
    for (const Key& key : keys) {
      const auto order = compare(rows_->rows[a].values[key.column], rows_->rows[b].values[key.column]);
      if (order != 0) return key.descending ? order > 0 : order < 0;
    }
    return false;
  });
  MoveFirst();
}

}  // namespace vmreport
