#include "base/scene/LookAtCamera.h"

#include "engine/scene/Camera.h"
#include "engine/scene/World.h"

void LookAtCamera::OnLateUpdate(float) {
    if (const Camera* camera = GetNode().GetWorld().MainCamera()) GetNode().LookAt(camera->GetNode().Position());
}
