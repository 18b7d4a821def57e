// Which line of Python each block becomes. `userapi` is what the drone offers to programs.
//     {slot}      what the block holds there
//     {(slot)}    the same, a calculation in parentheses
//     {With}      the addition to a motion, as one more argument
// A slot with blocks has a line of its own. A table in place of a line has one for each choice of the field OP.

export const ourLines = {
    Wait: 'userapi.wait({seconds})',
    Repeat: 'for _ in range({times}):\n{blocks}',
    Forever: 'while True:\n{blocks}',
    While: 'while {goesOn}:\n{blocks}',
    Until: 'while not {(isOver)}:\n{blocks}',
    If: 'if {isSo}:\n{blocks}',
    IfElse: 'if {isSo}:\n{blocks}\nelse:\n{otherBlocks}',

    TakeOff: 'userapi.take_off()',
    TakeOffWithGripper: 'userapi.take_off_with_gripper()',
    Land: 'userapi.land()',
    Speed: 'userapi.set_speed({speed})',
    Fly: 'userapi.fly({direction}, {distance}{With})',
    Turn: 'userapi.turn({clockWise}, {angle}{With})',
    Hover: 'userapi.hover({seconds}{With})',
    FlyTo: 'userapi.fly_to({right}, {ahead}, {up}{With})',
    Curve: 'userapi.curve({clockWise}, {right}, {ahead}, {up}{With})',
    Circle: 'userapi.circle({clockWise}, {radius}{With})',
    Spin: 'userapi.spin({clockWise}, {turns}{With})',
    Flip: 'userapi.flip({direction}{With})',
    Bounce: 'userapi.bounce({times}, {height}{With})',
    Evade: 'userapi.evade({side}, {direction}, {distance})',

    Light: 'userapi.light({colour}, {effect}, {seconds})',
    Fire: 'userapi.fire_laser()',
    LaserFrequency: 'userapi.fire_laser({frequency})',
    StopLaser: 'userapi.stop_laser()',
    Magnet: 'userapi.magnet({isOn})',
    Gripper: 'userapi.gripper({isOpen})',
    Servo: 'userapi.servo({angle})',
    WithLight: 'light=({colour}, {effect})',
    WithLaser: 'laser=({shots}, {frequency})',
    WithMagnet: 'magnet={isOn}',
    WithServo: 'servo={angle}',

    Battery: 'userapi.battery()',
    Altitude: 'userapi.altitude()',
    Angle: 'userapi.angle({axis})',
    Position: 'userapi.position({axis})',
    Velocity: 'userapi.velocity({axis})',
    Acceleration: 'userapi.acceleration({axis})',
    Obstacle: 'userapi.is_obstacle({side})',
    IsHit: 'userapi.is_hit()',
    Avoidance: 'userapi.avoid_obstacles({isOn})',
    LaserReception: 'userapi.feel_laser({isOn})',
    CodeCarpet: 'userapi.use_code_carpet({isOn})',

    FindCode: 'userapi.find_code({id}, {isInFront})',
    FindCodeOfSize: 'userapi.find_code({id}, size={size})',
    AimAtCode: 'userapi.aim_at_code({id}, {isInFront})',
    AimAtCodeFacing: 'userapi.aim_at_code({id}, size={size}, heading={heading})',
    FollowCode: 'userapi.follow_code({id}, {seconds}{With})',
    LandOnCode: 'userapi.land_on_code({id}, {size})',
    LandOnCodeFacing: 'userapi.land_on_code({id}, {size}, heading={heading})',
    FollowLine: 'userapi.follow_line({line}, {distance}{With})',
    FollowLineAhead: 'userapi.follow_line({line}, {distance}, width={width}{With})',
    AimAtColour: 'userapi.aim_at_colour({seconds}{With})',
    FindTag: 'userapi.find_tag({id})',
    FindPose: 'userapi.find_pose({pose})',
    FindThing: 'userapi.find_thing({thing})',
    IsFound: 'userapi.is_found()',
    IsColour: 'userapi.sees_colour({colour})',
    CodePlace: 'userapi.code_place({part})',
    ThingPlace: 'userapi.thing_place({part})',
    DrawFrame: 'userapi.draw_frame({left}, {top}, {right}, {bottom})',
    RemoveFrame: 'userapi.remove_frame()',

    TakePhoto: 'userapi.take_photo()',
    Film: 'userapi.film({isOn})',
    TiltCamera: 'userapi.tilt_camera({direction}, {angle})',
    StraightenCamera: 'userapi.straighten_camera()',
};

// Those that come with the editor.
export const standardLines = {
    math_number: '{NUM}',
    math_arithmetic: {
        ADD: '{(A)} + {(B)}',
        MINUS: '{(A)} - {(B)}',
        MULTIPLY: '{(A)} * {(B)}',
        DIVIDE: 'divide({A}, {B})',
        POWER: '{(A)} ** {(B)}',
    },
    math_modulo: 'remainder({DIVIDEND}, {DIVISOR})',
    math_round: {
        ROUND: 'math.floor({(NUM)} + 0.5)',
        ROUNDUP: 'math.ceil({NUM})',
        ROUNDDOWN: 'math.floor({NUM})',
    },
    math_random_int: 'random_number({FROM}, {TO})',
    logic_boolean: '{BOOL}',
    logic_compare: {
        EQ: '{(A)} == {(B)}',
        NEQ: '{(A)} != {(B)}',
        LT: '{(A)} < {(B)}',
        LTE: '{(A)} <= {(B)}',
        GT: '{(A)} > {(B)}',
        GTE: '{(A)} >= {(B)}',
    },
    logic_operation: {AND: '{(A)} and {(B)}', OR: '{(A)} or {(B)}'},
    logic_negate: 'not {(BOOL)}',
    variables_get: '{VAR}',
    variables_set: '{VAR} = {VALUE}',
    math_change: '{VAR} += {DELTA}',
    procedures_callnoreturn: '{function}({arguments})',
    procedures_callreturn: '{function}({arguments})',
};

// What lines above call, and a program then begins with.
export const helpers = {
    'math.': 'import math',
    'random_number(': `import random

def random_number(a, b):
    return random.randint(round(min(a, b)), round(max(a, b)))`,
    'divide(': `def divide(a, b):
    return a / b if b else 0`,
    'remainder(': `def remainder(a, b):
    return a % b if b else 0`,
};
