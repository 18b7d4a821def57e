VARYING vec2 place;
VARYING float strength;
VARYING float shadowSize;

void MAIN() {
    float far = length(place);
    float shadow = 1.0 - smoothstep(0.3, 1.0, far / shadowSize);
    float light = 1.0 - min(1.0, far);
    FRAGCOLOR = strength * vec4(0.65 * glow.rgb * light * light, shadow);
}
