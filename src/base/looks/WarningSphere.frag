VARYING vec3 toViewer;
VARYING vec3 outward;

// Like a soap bubble: clear in the middle, so that the drone stays in sight.
void MAIN() {
    float edge = 1.0 - max(0.0, dot(normalize(toViewer), normalize(outward)));
    FRAGCOLOR = vec4(tint.rgb, 1.0) * tint.a * (0.15 + 0.65 * edge * edge);
}
