#pragma once

#include <unordered_map>

namespace vmreport {

/// Answers that stay the same during a request: each is worked out at its first question, and the reference
/// to it holds as long as the memo.
template <class Key, class Answer>
class Memo {
 public:
  template <class Work>
  const Answer& get(const Key& key, Work work) {
    const auto known = answers_.find(key);
    return known != answers_.end() ? known->second : answers_.emplace(key, work()).first->second;
  }

 private:
  std::unordered_map<Key, Answer> answers_;
};

}  // namespace vmreport
