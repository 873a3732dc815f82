#pragma once

// Everything that an application needs of the report component.

#include "VMRC.h"
#include "animals/records/clsvmTierGruppe.h"
#include "export/clsBravik2Farmdata.h"
#include "export/clsLedrova.h"
#include "export/clsLedrova2015.h"
#include "frame/clsDBAccess.h"
#include "platform/Recordset.h"
#include "platform/Report.h"
#include "platform/forms/Form.h"
#include "platform/forms/User.h"
#include "refdata/clsvmBetrieb.h"
#include "refdata/clsvmEigenschaftStrukt.h"
#include "refdata/clsvmKultursorte.h"
#include "refdata/clsvmKulturstruktur.h"
#include "refdata/clsvmProdukt.h"
#include "refdata/clsvmProduktBezeichnung.h"
#include "refdata/clsvmProduktEigenschaft.h"
#include "refdata/clsvmProduktPreis.h"
