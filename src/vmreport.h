#pragma once

// Everything that an application needs of the report component.

#include "VMRC.h"
#include "frame/clsDBAccess.h"
#include "platform/Report.h"
