#pragma once

// The scenes of the application; the value is the id of the row in the table "Scene".
enum class SceneId { Login = 0, Menu = 1, Driving = 2, Selection = 3, Level = 4, Main = 5, Battle = 6, DrivingAR = 7 };
