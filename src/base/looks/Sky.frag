VARYING vec3 place;

float star(vec3 direction) {
    vec3 grid = direction * 60.0;
    float chance = fract(sin(dot(floor(grid), vec3(12.9898, 78.233, 37.719))) * 43758.5453);
    return step(0.985, chance) * (1.0 - smoothstep(0.05, 0.28, length(fract(grid) - 0.5)));
}

void MAIN() {
    vec3 direction = normalize(place);
    float height = smoothstep(-0.02, 0.6, direction.y);
    vec3 day = mix(vec3(0.78, 0.9, 1.0), vec3(0.3, 0.6, 0.97), height);
    vec3 night = mix(vec3(0.17, 0.24, 0.48), vec3(0.03, 0.05, 0.16), height) + vec3(star(direction) * height);
    FRAGCOLOR = vec4(mix(day, night, darkness), 1.0);
}
