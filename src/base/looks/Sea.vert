VARYING vec2 place;

void MAIN() {
    place = (MODEL_MATRIX * vec4(VERTEX, 1.0)).xz;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
