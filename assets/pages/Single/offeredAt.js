// Blocks that only work where the application can recognise such things; it says so in the page's address. Programs that
// have them open and run all the same.
const Needs = {
    FindThing: 'things',
    ThingPlace: 'things',
    FindPose: 'poses',
    AimAtColour: 'colours',  // no application does: the drone would only hover
};

// Tells which blocks the page offers at this address.
export function offeredAt(query) {
    const finds = (new URLSearchParams(query).get('finds') ?? '').split(',');
    return (name) => !(name in Needs) || finds.includes(Needs[name]);
}
