VARYING vec2 place;
VARYING vec3 paint;

// Measured from the middle of its own rotor, and mirrored, since neighbours turn against each other.
void MAIN() {
    const float rotor = 0.084;
    place = (abs(VERTEX.xz) - rotor) / 0.0495;
    paint = pow(COLOR.rgb, vec3(1.0 / 2.2));  // unlit colors go to the screen as they are
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
