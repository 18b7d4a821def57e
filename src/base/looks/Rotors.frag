VARYING vec2 place;
VARYING vec3 paint;

// What the eye sees of two fast blades: a thin haze, and where they were a moment ago.
void MAIN() {
    const float pi = 3.14159265;
    float far = length(place);
    float behind = fract((turn - atan(place.y, place.x)) / pi);
    float blade = pow(1.0 - behind, 2.0) * smoothstep(0.0, 0.03, behind);
    float inside = smoothstep(0.12, 0.2, far) * (1.0 - smoothstep(0.94, 0.98, far));
    FRAGCOLOR = vec4(paint, 1.0) * (0.15 + 0.8 * blade) * inside;
}
