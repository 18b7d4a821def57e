#pragma once
#include "formation/upload/DanceDelivery.h"

class FormationForm;
class InputField;

// The console's upload: asks what has to be asked first, brings the chosen show to the drones, and tells how it went.
class DanceUpload {
public:
    explicit DanceUpload(FormationForm& form);

    void OnOpen();
    void OnClose();
    void OnUpdate();  // once a frame

    void UploadDanceStepInfo();            // the buttons for upload and re-upload
    void Forget() { m_Delivery.Leave(); }  // another show has been chosen

private:
    void SendDanceInfoToLinkedPlanes();
    void OpenFormationUploadDialogWhenStartUpload();
    void OpenFormationUploadDialogWhenUploadComplete(const DanceDelivery::Result& result);
    void OnUploadTimeoutInputFieldEndEdit(const QString& text);
    void ShowTimeout(int seconds);

    FormationForm& m_Form;
    DanceDelivery m_Delivery;
    InputField* m_UploadTimeoutInputField;
    int m_UploadTimeout = 0;  // seconds
};
