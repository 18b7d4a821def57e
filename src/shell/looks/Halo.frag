VARYING vec2 place;

void MAIN() {
    float far = min(1.0, length(place));
    FRAGCOLOR = vec4(glow.rgb * 0.5 * pow(1.0 - far, 2.5), 0.0);
}
