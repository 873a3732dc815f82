/*
 * Keeps rows in memory behind a movable position and can save them in an SQLite table. Clones
 * reach the same Rows through a shared pointer, while position, filter, sorting and pending edit
 * belong to each recordset. A write goes first to pending_; Update() passes it to the Writer, if
 * there is one, and then to the shared rows. Moving, filtering and sorting call Update() before
 * they change the position, because a pending change belongs to the current row. Filter() and
 * Sort() build an index of the visible rows and leave the rows themselves in place.
 */
#include "platform/Recordset.h"

#include <sqlite3.h>

#include <algorithm>
#include <fstream>

#include "platform/Dates.h"
#include "platform/Statement.h"
#include "platform/Text.h"
#include "platform/sql/Scope.h"

namespace vmreport {

struct Recordset::Row {
  std::vector<Value> values;
  Value id;  // in its table
};

/// Writes rows to their table as they are saved.
class Recordset::Writer {
 public:
  Writer(Connection& connection, std::string_view table, const Columns& columns)
      : connection_(connection), table_(sql::quotedName(table)), columns_(columns) {
    std::string marks;
    for (std::size_t i = 0; i < columns_.size(); ++i) sql::append(marks, "?");
    insert_ = "INSERT INTO " + table_ + " VALUES (" + marks + ")";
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
      sql::append(changes, sql::quotedName(columns_[i].name) + " = ?");
      parameters.push_back(values[i]);
    }
    // With no change the SET list would be empty, which SQL does not allow.
    if (parameters.empty()) return;
    // The row's id fills the last mark, the one in WHERE: with one changed field of three, the
    // statement has two marks and two parameters.
    parameters.push_back(row.id);
    run("UPDATE " + table_ + " SET " + changes + " WHERE rowid = ?", parameters);
  }

 private:
  void run(const std::string& statement, Parameters parameters) {
    // One step carries out an insert or update; next() throws when the database refuses it, and
    // the temporary Run resets the statement at the end of this line.
    Statement::Run(connection_.prepareNative(statement), parameters).next();
  }

  Connection& connection_;
  std::string table_;
  const Columns& columns_;
  std::string insert_;
};

struct Recordset::Rows {
  /// Adds the row that a statement has reached.
  Row& read(const Statement::Run& run) {
    Row& row = rows.emplace_back();
    // Columns of the statement beyond these are left unread, which lets table() fetch the rowid
    // separately.
    const int width = static_cast<int>(columns->size());
    row.values.reserve(width);
    for (int i = 0; i < width; ++i) row.values.push_back(run.value(i));
    return row;
  }

  std::shared_ptr<const Columns> columns;
  std::vector<Row> rows;
  std::size_t saves = 0;  // rows added or changed, so that sorted and filtered recordsets notice
  bool writable = true;
  // Null for rows that have no table: Update() then changes the memory only.
  std::unique_ptr<Writer> writer;
};

namespace {

/// What ADO's XML format calls the kinds, in their order.
constexpr const char* xmlTypes[] = {"string", "string", "string", "boolean", "ui1",      "i2",
                                    "int",    "r4",     "float",  "number",  "dateTime", "string"};

std::string xmlText(const Value& value) {
  std::string result;
  for (const char byte : value.kind() == Kind::Date ? format(value, "yyyy-mm-ddThh:nn:ss") : toText(value)) {
    // A raw quote would end the attribute, and an XML reader would turn a raw line break into a
    // space; an ampersand becomes "&#38;".
    const bool isPlain = byte != '&' && byte != '<' && byte != '"' && byte != '\r' && byte != '\n';
    result += isPlain ? std::string(1, byte) : "&#" + std::to_string(byte) + ';';
  }
  return result;
}

}  // namespace

Kind Field::Type() const {
  return rows_->columns()[index_].kind;
}

const Value& Field::value() const {
  // Asked anew at each call, so a Field follows the position and sees a pending edit.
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
}

Recordset::Recordset(Connection& connection, std::string_view text, Parameters parameters)
    : rows_(std::make_shared<Rows>()) {
  Statement& statement = connection.prepare(text);
  // Checked before a Run exists, so a writing statement never takes a step.
  if (!statement.onlyReads())
    throw Error(Error::InvalidArgument, "Only a statement that reads can be opened as a recordset");
  rows_->columns = statement.columns();
  rows_->writable = false;
  for (Statement::Run run(statement, parameters); run.next();) rows_->read(run);
}

Recordset Recordset::table(Connection& connection, std::string_view name) {
  Statement& statement = connection.prepareNative("SELECT *, rowid FROM " + sql::quotedName(name));
  Recordset result(Columns(statement.columns()->begin(), statement.columns()->end() - 1));
  Rows& shared = *result.rows_;
  // Counts the columns without the rowid, so it is the rowid's index: a table of three columns has
  // it at 3.
  const int rowid = static_cast<int>(shared.columns->size());
  for (Statement::Run run(statement, {}); run.next();) shared.read(run).id = run.value(rowid);
  shared.writer = std::make_unique<Writer>(connection, name, *shared.columns);
  return result;
}

int Recordset::State() const {
  return rows_ ? Connection::Opened : Connection::Closed;
}

Recordset Recordset::Clone() const {
  shared();
  Recordset clone;
  clone.rows_ = rows_;
  clone.MoveFirst();
  return clone;
}

Recordset Recordset::CloneInOrder() const {
  Recordset clone = Clone();
  clone.filter_ = filter_;
  clone.sort_ = sort_;
  clone.arrange();
  return clone;
}

Recordset::Rows& Recordset::shared() const {
  if (!rows_) throw Error(Error::ObjectNotSet, "The recordset is closed");
  return *rows_;
}

const Columns& Recordset::columns() const {
  return *shared().columns;
}

Field Recordset::operator[](std::string_view name) {
  return Field(*this, columnIndex(columns(), name));
}

Field Recordset::operator[](int position) {
  if (position < 0 || position >= static_cast<int>(columns().size())) {
    throw Error(Error::SubscriptOutOfRange, "There is no column " + std::to_string(position));
  }
  return Field(*this, position);
}

const Value& Recordset::operator[](std::string_view name) const {
  return value(columnIndex(columns(), name));
}

// Position

std::ptrdiff_t Recordset::visible() const {
  return arranged_ ? order_.size() : shared().rows.size();
}

// The pointer holds until a row is added, also by a clone.
Recordset::Row* Recordset::current() const {
  if (position_ < 0 || position_ >= visible()) return nullptr;
  return &rows_->rows[arranged_ ? order_[position_] : position_];
}

void Recordset::moveTo(std::ptrdiff_t position) {
  // -1 stands before the first row and visible() after the last, so repeated moves past an end go
  // no further.
  position_ = std::clamp<std::ptrdiff_t>(position, -1, visible());
}

bool Recordset::Eof() const {
  // A new row being added counts as a row to read. Position -1 is not the end while rows are
  // visible, but with none it is: max(-1, 0) >= 0.
  return edit_ != Edit::Add && std::max<std::ptrdiff_t>(position_, 0) >= visible();
}

void Recordset::MoveFirst() {
  Update();
  // The count of saves is shared, so changes made through a clone are noticed here too.
  if (arranged_ && known_ != rows_->saves) arrange();
  moveTo(0);
}

void Recordset::MoveNext() {
  Update();
  moveTo(position_ + 1);
}

void Recordset::MovePrevious() {
  Update();
  moveTo(position_ - 1);
}

void Recordset::MoveLast() {
  Update();
  moveTo(visible() - 1);
}

int Recordset::RecordCount() const {
  return static_cast<int>(visible());
}

int Recordset::AbsolutePosition() const {
  return current() ? static_cast<int>(position_) + 1 : 0;
}

void Recordset::AbsolutePosition(int position) {
  Update();
  moveTo(std::max(position, 1) - 1);
}

// Reading and writing

const Value& Recordset::value(int column) const {
  if (edit_ != Edit::None) return pending_[column];
  if (const Row* row = current()) return row->values[column];
  throw Error(Error::NoCurrentRow, "There is no current row to read \"" + columns()[column].name + "\" from");
}

void Recordset::write(int column, const Value& value) {
  const Column& field = columns()[column];
  if (!rows_->writable) {
    throw Error(Error::InvalidArgument, "The rows of a statement can't be changed: \"" + field.name + '"');
  }
  if (edit_ == Edit::None) {
    const Row* row = current();
    if (!row) throw Error(Error::NoCurrentRow, "There is no current row to write \"" + field.name + "\" to");
    // The edit works on a copy, so clones see the old values until Update().
    pending_ = row->values;
    edit_ = Edit::Change;
  }
  // Null is stored in a column of any kind. When a conversion throws, the field keeps its earlier
  // pending value.
  pending_[column] = value.isMissing() || value.kind() == Kind::Omitted ? Value(Null)
                     : field.kind == Kind::Empty
                         ? value
                         : inColumn(field.name, [&] { return convert(value, field.kind); });
}

void Recordset::AddNew() {
  Update();
  if (!shared().writable) throw Error(Error::InvalidArgument, "The result of a statement takes no new rows");
  pending_.assign(columns().size(), Null);
  edit_ = Edit::Add;
}

void Recordset::Update() {
  if (edit_ == Edit::None) return;
  // The edit ends here in any case: a row that can't be saved must not block the next one.
  const Edit edit = std::exchange(edit_, Edit::None);
  if (edit == Edit::Change) {
    // The row is still the one the edit began on, because each move, Filter() and Sort() call
    // Update() first.
    Row& row = *current();
    // Comes before the assignment: the writer compares with the old values, and when it throws the
    // row in memory stays as it was.
    if (rows_->writer) rows_->writer->update(row, pending_);
    row.values = pending_;
    ++rows_->saves;
    return;
  }
  Value id;
  if (rows_->writer) id = rows_->writer->insert(pending_);
  rows_->rows.push_back({std::move(pending_), id});
  ++rows_->saves;
  // The new row is shown at the end even if it does not fit the filter, until the next arrange().
  // With two of five rows visible, index 5 is appended and the position becomes 2.
  if (arranged_) order_.push_back(rows_->rows.size() - 1);
  position_ = visible() - 1;
}

void Recordset::CancelUpdate() {
  edit_ = Edit::None;
}

void Recordset::Add(std::initializer_list<std::pair<std::string_view, Value>> fields) {
  AddNew();
  try {
    for (const auto& [name, value] : fields) (*this)[name] = value;
  } catch (...) {
    CancelUpdate();  // else the next row would save this one half written
    throw;
  }
  // Outside the try block, since Update() ends the edit even when it throws.
  Update();
}

// Filtering and ordering

void Recordset::Filter(std::string_view criterion, Parameters parameters) {
  Update();
  filter_ = Criterion(criterion, columns(), parameters);
  arrange();
}

void Recordset::Sort(std::string_view fields) {
  std::vector<SortKey> keys;
  for (const std::string& field : split(fields, ",")) {
    std::string name = trim(field);
    if (name.empty()) continue;
    // Without a blank, rfind() gives npos and min() turns it into the length, so the tail is
    // empty. "Datum DESC" splits at 5 into "Datum" and " DESC".
    const std::size_t blank = std::min(name.rfind(' '), name.size());
    const bool descending = sameName(name.substr(blank), " DESC");
    if (descending || sameName(name.substr(blank), " ASC")) name = trim(name.substr(0, blank));
    if (name.front() == '[' && name.back() == ']') name = name.substr(1, name.size() - 2);
    keys.push_back({columnIndex(columns(), name), descending});
  }
  // An exception while reading the keys leaves the pending edit and the old order untouched.
  Update();
  sort_ = std::move(keys);
  arrange();
}

void Recordset::arrange() {
  const std::vector<Row>& rows = shared().rows;
  known_ = rows_->saves;
  arranged_ = !filter_.isEmpty() || !sort_.empty();
  order_.clear();
  if (arranged_) {
    for (std::size_t i = 0; i < rows.size(); ++i) {
      if (filter_.fits(rows[i].values)) order_.push_back(i);
    }
    // Sorts indices and not rows, because clones share the rows and have orders of their own.
    // Later keys count only where the earlier ones are equal.
    std::stable_sort(order_.begin(), order_.end(), [&](std::size_t a, std::size_t b) {
      for (const SortKey& key : sort_) {
        const auto order = compare(rows[a].values[key.column], rows[b].values[key.column]);
        if (order != 0) return key.descending ? order > 0 : order < 0;
      }
      return false;
    });
  }
  moveTo(0);
}

void Recordset::Save(const std::string& path) {
  // Fails for a closed recordset before the file is opened and emptied.
  const Columns& all = columns();
  std::ofstream file(path);
  file << R"(<xml xmlns:s="uuid:BDC6E3F0-6DA3-11d1-A2A3-00AA00C14882"
     xmlns:dt="uuid:C2F41010-65B3-11d1-A29F-00AA00C14882"
     xmlns:rs="urn:schemas-microsoft-com:rowset" xmlns:z="#RowsetSchema">
<s:Schema id="RowsetSchema">
  <s:ElementType name="row" content="eltOnly">
)";
  for (std::size_t i = 0; i < all.size(); ++i) {
    // The kind is an index into xmlTypes, so that list must match the order of Kind. Column
    // numbers start at 1 here.
    file << "    <s:AttributeType name=\"" << all[i].name << "\" rs:number=\"" << i + 1
         << "\" rs:nullable=\"true\"><s:datatype dt:type=\"" << xmlTypes[static_cast<int>(all[i].kind)]
         << '"';
    if (all[i].size > 0) file << " dt:maxLength=\"" << all[i].size << '"';
    file << "/></s:AttributeType>\n";
  }
  file << "    <s:extends type=\"rs:rowbase\"/>\n  </s:ElementType>\n</s:Schema>\n<rs:data>\n";
  for (Recordset& row : *this) {
    file << "  <z:row";
    for (const Column& column : all) {
      const Value& value = row[column.name];
      // Null is told from the empty text by leaving the attribute out.
      if (!value.isNull()) file << ' ' << column.name << "=\"" << xmlText(value) << '"';
    }
    file << "/>\n";
  }
  file << "</rs:data>\n</xml>\n";
  // A failure to open or write stays set in the stream, so one test at the end finds it.
  if (!file.flush()) throw Error(Error::DatabaseError, "The file can't be written: " + path);
}

}  // namespace vmreport
