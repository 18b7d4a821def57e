#include "piloting/PilotingForms.h"

#include "piloting/flight/AerialForm.h"
#include "piloting/flight/FlightForm.h"
#include "piloting/gallery/PhotographsForm.h"
#include "piloting/status/AvoidanceForm.h"
#include "piloting/status/StatusForm.h"
#include "shell/forms/UGuiFormHelper.h"

void RegisterPilotingForms(UGuiFormHelper& forms) {
    forms.Register<AerialForm>("AerialForm");
    forms.Register<FlightForm>("FlightForm");
    forms.Register<PhotographsForm>("PhotographsForm");
    forms.Register<StatusForm>("StatusForm");
    forms.Register<AvoidanceForm>("AvoidanceForm");
}
