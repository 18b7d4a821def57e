VARYING vec3 place;

float line(vec2 spot, float pixels) {
    vec2 away = abs(fract(spot + 0.5) - 0.5) / fwidth(spot);
    return 1.0 - smoothstep(pixels - 0.5, pixels + 0.5, min(away.x, away.y));
}

void MAIN() {
    float strength = max(0.35 * line(place.xz, 0.8), 0.7 * line(place.xz / 5.0, 1.2));
    FRAGCOLOR = vec4(lines.rgb, 1.0) * strength * (1.0 - smoothstep(20.0, 50.0, length(place.xz)));
}
