VARYING vec3 place;

void MAIN() {
    float above = 1.0 - clamp(place.y / height, 0.0, 1.0);
    FRAGCOLOR = vec4(0.78, 0.9, 1.0, 1.0) * 0.9 * above * above;
}
