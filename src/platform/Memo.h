#pragma once

#include <map>

namespace vmreport {

/// Answers that are worked out once for each key:  texts.get(code, [&] { return codes.GetText(…, code); })
template <class Key, class Answer>
class Memo {
 public:
  /// The reference holds as long as the memo.
  template <class Question>
  const Answer& get(const Key& key, Question ask) {
    const auto known = answers_.find(key);
    return (known != answers_.end() ? known : answers_.emplace(key, ask()).first)->second;
  }

 private:
  std::map<Key, Answer> answers_;
};

}  // namespace vmreport
