VARYING vec2 place;

// What the eye sees of two fast blades: a thin haze, with a shimmer where they were a moment ago.
void MAIN() {
    float far = length(place) / radius;
    float along = atan(place.y, place.x);
    float shimmer = pow(0.5 + 0.5 * cos(2.0 * along), 3.0);
    float alpha = (0.16 + 0.3 * shimmer) * smoothstep(0.12, 0.3, far) * (1.0 - smoothstep(0.97, 1.0, far));
    float rim = smoothstep(0.86, 0.93, far) * (1.0 - smoothstep(0.97, 1.0, far));
    FRAGCOLOR = vec4(mix(tint.rgb, vec3(1.0), 0.2 * shimmer), 1.0) * (alpha + 0.25 * rim);
}
