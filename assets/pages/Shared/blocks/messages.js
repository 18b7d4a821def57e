// What the application gets for a block, and what it answers.

// The number of a block begins with that of its class.
export const messages = (ClassType) => (n, fields) => ({ClassType, FuncType: 10000 * ClassType + n, ...fields});

export const position = ({right, ahead, up}) => [right, ahead, up].join();  // seen from the drone

export const isYes = (answer) => answer === '1';
