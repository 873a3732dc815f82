#pragma once

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/Connection.h"
#include "platform/Criterion.h"
#include "platform/RowReader.h"

namespace vmreport {

class Recordset;

/// One field of a recordset's current row. It reads as its value and is written by assignment:
///   result["Kulturname"] = rows["Bezeichnung"];
class Field {
 public:
  Kind Type() const;

  /// Throws at the end of the rows. The reference holds until the recordset is moved or written.
  const Value& value() const;
  operator const Value&() const { return value(); }
  bool isNull() const { return value().isNull(); }

  /// Converts to the field's kind. On a saved row this starts an edit that Update() saves.
  Field& operator=(const Value&);
  Field& operator=(const Field& other) { return *this = other.value(); }
  Field(const Field&) = default;

 private:
  friend class Recordset;
  Field(Recordset& rows, int index) : rows_(&rows), index_(index) {}

  Recordset* rows_;
  int index_;
};

/// Rows in memory with a current position: the result of a statement, a table that can be written, or rows of
/// the caller's own. Clones share the rows, also those added or changed later, and each has its own position,
/// sort and filter; the rows live as long as the last clone.
class Recordset : public RowReader<Recordset> {
 public:
  /// A closed recordset, which stands in until an open one is assigned to it.
  Recordset();
  /// An open and empty recordset in memory:
  ///   Recordset result{{"Name", Kind::Text, 50}, {"Fläche", Kind::Double}};
  Recordset(std::initializer_list<Column> columns);
  explicit Recordset(const Columns& columns);
  /// The rows of a statement. They can be walked, not written. A statement that writes throws before it runs.
  Recordset(Connection& connection, std::string_view statement, Parameters parameters = {});
  /// A whole table whose rows can be added and changed; each Update() writes to the database, so the
  /// connection must still be there.
  static Recordset table(Connection& connection, std::string_view name);

  Recordset(Recordset&&) noexcept;
  Recordset& operator=(Recordset&&) noexcept;
  ~Recordset();

  int State() const;  ///< Connection::Closed or Connection::Opened
  /// The same rows from the first one on, unsorted and unfiltered.
  Recordset Clone() const;
  /// The same rows from the first one on, sorted and filtered as these are.
  Recordset CloneInOrder() const;

  const Columns& columns() const;
  Field operator[](std::string_view name);
  Field operator[](const char* name) { return (*this)[std::string_view(name)]; }
  Field operator[](int position);  ///< from 0
  const Value& operator[](std::string_view name) const;
  const Value& operator[](const char* name) const { return (*this)[std::string_view(name)]; }

  // Position. Before the first and after the last row there is no current row.
  bool Eof() const;
  void MoveFirst();
  void MoveNext();
  void MovePrevious();
  void MoveLast();
  int RecordCount() const;
  int AbsolutePosition() const;  ///< from 1; 0 without a current row
  void AbsolutePosition(int position);

  // Writing. Moving away and AddNew() save a pending row; the end of the recordset drops it.
  void AddNew();
  void Update();
  void CancelUpdate();
  /// AddNew(), these fields, Update().
  void Add(std::initializer_list<std::pair<std::string_view, Value>> fields);

  /// Shows only the rows that fit the criterion, for example "Typ = :type AND Name <> NULL"; an empty text
  /// shows all. Changing a row does not move it out under a running loop: the set is made here, and again by
  /// a MoveFirst() after rows were added or changed.
  void Filter(std::string_view criterion, Parameters parameters = {});
  /// "ParzellenName, Datum DESC". Equal rows keep their order; an empty text ends the sorting.
  void Sort(std::string_view fields);
  /// The visible rows as a file in the XML format of ADO.
  void Save(const std::string& path);

  /// for (Recordset& row : rows) walks the rows that are there at its start, each once, even when the body
  /// adds rows or moves; row is the recordset itself.
  class Walk {
   public:
    explicit Walk(Recordset& rows) : rows_(rows), position_(rows.position_), end_(rows.visible()) {}
    Recordset& operator*() const { return rows_; }
    Walk& operator++() {
      rows_.Update();
      rows_.moveTo(position_ + 1);
      position_ = rows_.position_;
      return *this;
    }
    bool operator!=(std::nullptr_t) const { return position_ < end_ && !rows_.Eof(); }

   private:
    Recordset& rows_;
    std::ptrdiff_t position_;
    const std::ptrdiff_t end_;
  };
  Walk begin() {
    MoveFirst();
    return Walk(*this);
  }
  std::nullptr_t end() { return nullptr; }

 private:
  friend class Field;
  struct Row;
  struct Rows;   // the shared rows
  class Writer;  // saves them in their table
  struct SortKey {
    int column;
    bool descending;
  };
  enum class Edit : char { None, Change, Add };

  Rows& shared() const;
  std::ptrdiff_t visible() const;  // how many rows there are to walk
  Row* current() const;            // null before the first and after the last row
  void moveTo(std::ptrdiff_t position);
  void arrange();
  const Value& value(int column) const;
  void write(int column, const Value& value);

  std::shared_ptr<Rows> rows_;
  std::ptrdiff_t position_ = 0;  // among the visible rows
  Criterion filter_;
  std::vector<SortKey> sort_;
  bool arranged_ = false;  // filtered or sorted: order_ holds the visible rows; else all are visible
  std::vector<std::size_t> order_;
  std::size_t known_ = 0;  // so many rows had been saved when order_ was made
  Edit edit_ = Edit::None;
  std::vector<Value> pending_;  // the row being edited
};

}  // namespace vmreport
