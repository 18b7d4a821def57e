// Programs as the editor saves them.

export const number = (NUM) => ({type: 'math_number', fields: {NUM}});
export const block = (type, fields = {}, inputs = {}, extra = {}) =>
    ({type, id: type, fields, ...extra,
      inputs: Object.fromEntries(Object.entries(inputs).map(([name, value]) =>
          [name, {block: typeof value === 'number' ? number(value) : value}]))});
export const chain = ([first, ...others]) => others.length ? {...first, next: {block: chain(others)}} : first;
export const program = (blocks, ...others) => ({blocks: {blocks: [chain([block('Start'), ...blocks]), ...others]}});

export const hover = (seconds) => block('Hover', {}, {seconds});
export const get = (id) => block('variables_get', {VAR: {id}});
export const set = (id, VALUE) => block('variables_set', {VAR: {id}}, {VALUE});
export const change = (id, DELTA) => block('math_change', {VAR: {id}}, {DELTA});
export const compare = (OP, A, B) => block('logic_compare', {OP}, {A, B});
export const both = (OP, A, B) => block('logic_operation', {OP}, {A, B});
export const truth = (isSo) => block('logic_boolean', {BOOL: isSo ? 'TRUE' : 'FALSE'});
export const calculate = (OP, A, B) => block('math_arithmetic', {OP}, {A, B});
