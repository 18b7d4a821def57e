VARYING vec2 place;
VARYING float strength;

void MAIN() {
    FRAGCOLOR = vec4(0.0, 0.0, 0.0, strength * (1.0 - smoothstep(0.3, 1.0, length(place))));
}
