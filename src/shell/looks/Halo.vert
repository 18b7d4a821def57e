VARYING vec2 place;

// Always faces the viewer, and lies a little nearer than what shines.
void MAIN() {
    place = VERTEX.xy * 2.0;
    vec4 center = VIEW_MATRIX * MODEL_MATRIX * vec4(0.0, 0.0, 0.0, 1.0);
    POSITION = PROJECTION_MATRIX * (center + vec4(VERTEX.xy * size, 0.0, 0.0));
}
