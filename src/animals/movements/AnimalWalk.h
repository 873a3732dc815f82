#pragma once

#include "animals/movements/Run.h"

namespace vmreport::movements {

/// Follows an animal that is recorded by itself from its first movement to the end of the period, and adds
/// its segments to the result. One ends with the next movement or with a change of sub-category; they follow
/// each other without a gap, but for the time after the animal has left for good. It is an error when the
/// animal has no birth date and is there in the period before its first calving; it then has no segments.
///
/// A calf that is born in the period and sold in it has these segments:
///   1. if its dam is of another category, an entry into that and an exit from it, both without days;
///   2. the entry into its own category, up to the day on which it outgrows its sub-category;
///   3. one for each further sub-category, which continues that entry, the last up to the day of the sale;
///   4. the sale, without days.
void BerechnenEinzeltier(const Run& run, const Animal& animal);

}  // namespace vmreport::movements
