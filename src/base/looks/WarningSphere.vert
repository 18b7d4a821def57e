VARYING vec3 toViewer;
VARYING vec3 outward;

void MAIN() {
    vec4 place = MODEL_MATRIX * vec4(VERTEX, 1.0);
    toViewer = CAMERA_POSITION - place.xyz;
    outward = NORMAL_MATRIX * NORMAL;
    POSITION = VIEWPROJECTION_MATRIX * place;
}
