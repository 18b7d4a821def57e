#include "base/scene/LookAtCamera.h"

#include "engine/scene/Camera.h"
#include "engine/scene/World.h"

// Upright as the camera sees it, so that a label can be read from above, too.
void LookAtCamera::OnLateUpdate(float) {
    const Camera* camera = GetNode().GetWorld().MainCamera();
    if (camera) GetNode().LookAt(camera->GetNode().Position(), camera->GetNode().Up());
}
