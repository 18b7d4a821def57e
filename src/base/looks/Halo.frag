VARYING vec2 place;
VARYING float far;

void MAIN() {
    float shine = pow(1.0 - min(1.0, length(place)), 3.0);
    // At day a light that only adds would lose its color to the lawn and the sky. A weak one covers less of them.
    float brightness = max(glow.r, max(glow.g, glow.b));
    FRAGCOLOR = vec4(glow.rgb * mix(0.3, 1.2, far), brightness * far) * shine;
}
