VARYING vec3 paint;

void MAIN() {
    paint = COLOR.rgb;
    COLOR = vec4(1.0);  // before Qt 6.8, Quick 3D multiplies by it, too
}
