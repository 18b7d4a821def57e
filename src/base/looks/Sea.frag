VARYING vec2 place;

// Short strokes of light that come and go, in rings around the island: so they lie level in every picture of it.
float ripples(vec2 spot) {
    float far = 1.5 * length(spot);
    vec2 seen = vec2(0.9 * atan(spot.y, spot.x) * floor(far), far);
    float chance = fract(sin(dot(floor(seen), vec2(12.9898, 78.233))) * 43758.5453);
    float life = sin(time * (0.6 + 0.5 * chance) + 40.0 * chance);
    vec2 away = abs(fract(seen) - 0.5 - 0.2 * vec2(sin(40.0 * chance), cos(40.0 * chance)));
    float width = 0.08 + 0.16 * chance;
    return step(0.4, chance) * smoothstep(0.0, 0.6, life) *
           (1.0 - smoothstep(width - 0.03, width, away.x)) * (1.0 - smoothstep(0.015, 0.03, away.y));
}

void MAIN() {
    float far = length(place);
    vec3 water = mix(vec3(0.4, 0.83, 0.91), vec3(0.2, 0.62, 0.88), smoothstep(2.0, 13.0, far));
    float isSeen = smoothstep(1.0, 9.0, far) * (1.0 - smoothstep(10.0, 30.0, far));  // near the eye they would be bold
    water += 0.22 * isSeen * ripples(place);
    FRAGCOLOR = vec4(mix(water, vec3(0.78, 0.9, 1.0), smoothstep(30.0, 190.0, far)), 1.0);
}
