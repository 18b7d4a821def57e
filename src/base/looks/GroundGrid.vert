VARYING vec3 place;

// A little nearer than the ground that it lies on, at the same spot of the picture.
void MAIN() {
    vec4 world = MODEL_MATRIX * vec4(VERTEX, 1.0);
    place = world.xyz;
    POSITION = PROJECTION_MATRIX * vec4((VIEW_MATRIX * world).xyz * 0.995, 1.0);
}
