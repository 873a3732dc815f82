#include "animals/records/clsvmMilchkontrolle.h"

#include "animals/records/clsvmTier.h"

namespace vmreport {

namespace {

const std::string weighings = " FROM vmMilchkontrolle WHERE ID_vmTier = :cow AND Datum BETWEEN :from AND :to";

const std::string firstDate = "SELECT MIN(Datum)" + weighings;
const std::string lastDate = "SELECT MAX(Datum)" + weighings;
const std::string firstMilk = "SELECT Tagesmilchmenge" + weighings + " ORDER BY Datum, Tagesmilchmenge";
const std::string lastMilk = "SELECT Tagesmilchmenge" + weighings + " ORDER BY Datum DESC, Tagesmilchmenge";
const std::string lastCells = "SELECT Zellzahl" + weighings + " ORDER BY Datum DESC, Zellzahl";
const std::string mostCells = "SELECT MAX(Zellzahl)" + weighings;

}  // namespace

template <class T>
T clsvmMilchkontrolle::find(std::string_view statement, const std::string& cow, TimeSpan span) const {
  return lookup<T>(statement, {{"cow", key(cow)}, {"from", span.from}, {"to", span.to}});
}

double clsvmMilchkontrolle::MilchmengeAmStichdatum(const std::string& cow, Date day) const {
  return find<double>(lastMilk, cow, TimeSpan::between(day, day));
}

double clsvmMilchkontrolle::LetzteMilchmengeVorOderGleichStichdatum(const std::string& cow, Date day) const {
  return find<double>(lastMilk, cow, TimeSpan::upTo(day));
}

double clsvmMilchkontrolle::ErstesMilchmengeNachStichdatum(const std::string& cow, Date day) const {
  return find<double>(firstMilk, cow, TimeSpan::after(day));
}

std::int32_t clsvmMilchkontrolle::LetzteZellzahlVorOderGleichStichdatum(const std::string& cow,
                                                                        Date day) const {
  return find<std::int32_t>(lastCells, cow, TimeSpan::upTo(day));
}

Date clsvmMilchkontrolle::ErstesWaegungsDatumGleichOderNachStichdatum(const std::string& cow,
                                                                      Date day) const {
  return find<Date>(firstDate, cow, TimeSpan::since(day));
}

Date clsvmMilchkontrolle::ErstesWaegungsDatumNachStichdatum(const std::string& cow, Date day) const {
  return find<Date>(firstDate, cow, TimeSpan::after(day));
}

Date clsvmMilchkontrolle::LetztesWaegungsDatumVorStichdatum(const std::string& cow, Date day) const {
  return find<Date>(lastDate, cow, TimeSpan::before(day));
}

Date clsvmMilchkontrolle::LetztesWaegungsDatumVorOderGleichStichdatum(const std::string& cow,
                                                                      Date day) const {
  return find<Date>(lastDate, cow, TimeSpan::upTo(day));
}

Date clsvmMilchkontrolle::LetztesWaegungsDatumDerLaktation(const std::string& cow,
                                                           std::int32_t lactation) const {
  return trap([&] {
    const clsvmTier animals(farm());
    for (Recordset& weighing : rows("SELECT Datum FROM vmMilchkontrolle"
                                    " WHERE ID_vmTier = :cow AND Datum IS NOT NULL ORDER BY Datum DESC",
                                    {{"cow", key(cow)}})) {
      const Date day = weighing.date("Datum");
      const std::int32_t then = animals.AnzahlLaktationen(cow, day);
      if (then == lactation) return day;
      if (then < lactation) break;  // earlier weighings belong to still earlier lactations
    }
    return Date();
  });
}

std::int32_t clsvmMilchkontrolle::MaxZellzahlNachStichdatum(const std::string& cow, Date day) const {
  return find<std::int32_t>(mostCells, cow, TimeSpan::after(day));
}

}  // namespace vmreport
