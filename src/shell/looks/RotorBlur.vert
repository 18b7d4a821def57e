VARYING vec2 place;

void MAIN() {
    place = VERTEX.xz;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
