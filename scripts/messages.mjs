/**
 * Writes src/messages/generated from the .proto files beside it: each message's type with a reader
 * and a writer of its own, and each service's table of methods. Does nothing when nothing changed.
 */
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const source = join(root, 'src/messages');
const target = join(source, 'generated');
const stamp = join(target, 'stamp');

const inputs = [
  fileURLToPath(import.meta.url),
  ...readdirSync(source, { recursive: true })
    // Editors leave hidden ones.
    .filter((file) => file.endsWith('.proto') && !basename(file).startsWith('.'))
    .sort()
    .map((file) => join(source, file)),
];
const hash = createHash('sha256');
for (const file of inputs) hash.update(file.slice(root.length)).update(readFileSync(file));
const version = hash.digest('hex');
if (existsSync(stamp) && readFileSync(stamp, 'utf8') === version) process.exit();

const { createFileRegistry, fromBinary, ScalarType } = await import('@bufbuild/protobuf');
const { FileDescriptorSetSchema } = await import('@bufbuild/protobuf/wkt');

const buf = (...args) =>
  execFileSync(join(root, 'node_modules/.bin/buf'), args, {
    cwd: root,
    maxBuffer: 1 << 28,
    // The others tell there what is wrong.
    stdio: ['ignore', args[0] === 'build' ? 'pipe' : 'inherit', 'inherit'],
  });
buf('lint');
// Phones and services in use go by the numbers of the fields.
buf('breaking', '--against', 'src/messages/inUse.binpb.gz');
const image = buf('build', '-o', '-');
const registry = createFileRegistry(fromBinary(FileDescriptorSetSchema, image));

const scalars = {
  [ScalarType.STRING]: { name: 'string', type: 'string', zero: "''", wire: 2 },
  [ScalarType.BYTES]: { name: 'bytes', type: 'Uint8Array', zero: 'new Uint8Array(0)', wire: 2 },
  [ScalarType.BOOL]: { name: 'bool', type: 'boolean', zero: 'false', wire: 0 },
  [ScalarType.INT32]: { name: 'int32', type: 'number', zero: '0', wire: 0 },
  [ScalarType.INT64]: { name: 'int64', type: 'bigint', zero: '0n', wire: 0 },
  [ScalarType.FLOAT]: { name: 'float', type: 'number', zero: '0', wire: 5 },
  [ScalarType.DOUBLE]: { name: 'double', type: 'number', zero: '0', wire: 1 },
};

/** The comments above fields, which go along to the generated types. */
const notes = new Map();
for (const { proto } of registry.files) {
  for (const { path, leadingComments } of proto.sourceCodeInfo?.location ?? []) {
    const [kind, message, part, field] = path;
    const isField = path.length === 4 && kind === 4 && part === 2;
    if (isField && leadingComments?.trim().match(/^.+$/)) {
      notes.set(proto.messageType[message].field[field], leadingComments.trim());
    }
  }
}

const names = new Map();
function nameOf(type) {
  if (!names.has(type)) {
    names.set(type, type.parent ? `${nameOf(type.parent)}_${type.name}` : type.name);
  }
  return names.get(type);
}

/** How a field's value is typed, read and written, whether it stands alone, in a list or a map. */
function valueCode({ scalar, enum: enumeration, message }) {
  if (message) {
    const name = nameOf(message);
    return {
      uses: [message, name, `read${name}`, `write${name}`],
      type: name,
      field: `() => ${name}`,
      zero: `${name}.create()`,
      wire: 2,
      read: `read${name}(r, r.end())`,
      write: (value) => `at = w.open(); write${name}(${value}, w); w.close(at);`,
    };
  }
  if (enumeration) {
    const name = nameOf(enumeration);
    return {
      uses: [enumeration, name],
      type: name,
      field: name,
      zero: '0',
      wire: 0,
      read: 'r.int32()',
      write: (value) => `w.int32(${value});`,
    };
  }
  const known = scalars[scalar];
  if (!known) throw new Error(`no code for fields of kind ${ScalarType[scalar]}`);
  const { name } = known;
  return {
    ...known,
    uses: [],
    field: `'${name}'`,
    read: `r.${name}()`,
    write: (value) => `w.${name}(${value});`,
  };
}

function fieldCode(field) {
  const name = field.jsonName;
  const value = valueCode(field);
  const tag = (wire) => (field.number << 3) | wire;
  // An `optional` field is a choice of one.
  const oneof = field.oneof?.name ?? (field.proto.proto3Optional ? `_${field.name}` : undefined);
  const note = notes.get(field.proto);
  const common = { name, value, uses: value.uses, note: note && `  /** ${note} */` };
  const entry = (label) => `['${name}', '${label}', ${value.field}${oneof ? `, '${oneof}'` : ''}],`;

  if (field.fieldKind === 'map') {
    const key = valueCode({ scalar: field.mapKey });
    const wireKey = key.name === 'string' ? 'key' : 'Number(key)';
    return {
      ...common,
      entry: entry('map'),
      type: `${name}: Record<${key.type}, ${value.type}>;`,
      zero: '{}',
      read: [
        `case ${tag(2)}: {`,
        '  const stop = r.end();',
        `  let key: ${key.type} = ${key.zero};`,
        `  let value: ${value.type} | undefined;`,
        '  while (r.pos < stop) {',
        '    const part = r.uint32();',
        `    if (part === ${8 | key.wire}) key = ${key.read};`,
        `    else if (part === ${16 | value.wire}) value = ${value.read};`,
        '    else r.skip(part);',
        '  }',
        '  if (r.pos !== stop) throw r.broken();',
        `  put(m.${name}, key, value ?? ${value.zero});`,
        '  break;',
        '}',
      ],
      write: [
        `if (m.${name}) for (const key of Object.keys(m.${name})) {`,
        `  w.uint32(${tag(2)});`,
        '  const entry = w.open();',
        `  w.uint32(${8 | key.wire}); ${key.write(wireKey)}`,
        `  w.uint32(${16 | value.wire}); ${value.write(`m.${name}[key as never]!`)}`,
        '  w.close(entry);',
        '}',
      ],
      at: true,
    };
  }
  if (field.fieldKind === 'list') {
    const packs = value.wire !== 2;
    return {
      ...common,
      entry: entry('list'),
      type: `${name}: ${value.type}[];`,
      zero: '[]',
      read: [
        `case ${tag(value.wire)}: m.${name}.push(${value.read}); break;`,
        ...(packs
          ? [
              `case ${tag(2)}: {`,
              '  const stop = r.end();',
              `  while (r.pos < stop) m.${name}.push(${value.read});`,
              '  if (r.pos !== stop) throw r.broken();',
              '  break;',
              '}',
            ]
          : []),
      ],
      write: packs
        ? [
            `if (m.${name}?.length) {`,
            `  w.uint32(${tag(2)});`,
            '  const run = w.open();',
            `  for (const item of m.${name}) ${value.write('item')}`,
            '  w.close(run);',
            '}',
          ]
        : [
            `if (m.${name}) for (const item of m.${name}) { w.uint32(${tag(2)}); ${value.write('item')} }`,
          ],
      at: !packs,
    };
  }
  const optional = oneof || field.message;
  const others = field.oneof?.fields.filter((other) => other !== field) ?? [];
  const clear = others.map((other) => `m.${other.jsonName} = `).join('');
  const held = optional
    ? `m.${name} !== undefined && m.${name} !== null`
    : value.name === 'bytes'
      ? `m.${name}?.length`
      : value.name === 'float' || value.name === 'double'
        ? `m.${name} || Number.isNaN(m.${name})`
        : `m.${name}`;
  return {
    ...common,
    entry: entry('one'),
    type: optional ? `${name}: ${value.type} | undefined;` : `${name}: ${value.type};`,
    zero: optional ? 'undefined' : value.zero,
    read: [
      `case ${tag(value.wire)}: ${clear ? `${clear}undefined; ` : ''}m.${name} = ${value.read}; break;`,
    ],
    write: [`if (${held}) { w.uint32(${tag(value.wire)}); ${value.write(`m.${name}!`)} }`],
    at: Boolean(field.message),
  };
}

function messageCode(message, use) {
  const name = nameOf(message);
  const fields = message.fields.map(fieldCode);
  for (const { uses } of fields) use(...uses);
  const inNumberOrder = [...message.fields.keys()]
    .sort((a, b) => message.fields[a].number - message.fields[b].number)
    .map((i) => fields[i]);
  const full = message.typeName;
  return [
    `export interface ${name} {`,
    ...fields.flatMap(({ note, type }) => (note ? [note, `  ${type}`] : [`  ${type}`])),
    '}',
    `export function read${name}(r: Reader, end: number): ${name} {`,
    `  const m: ${name} = { ${fields.map((field) => `${field.name}: ${field.zero}`).join(', ')} };`,
    '  while (r.pos < end) {',
    '    const tag = r.uint32();',
    '    switch (tag) {',
    ...fields.flatMap(({ read }) => read.map((line) => `      ${line}`)),
    '      default: r.skip(tag);',
    '    }',
    '  }',
    '  if (r.pos !== end) throw r.broken();',
    '  return m;',
    '}',
    `export function write${name}(m: Init<${name}>, w: Writer): void {`,
    ...(fields.some(({ at, value }) => at && value.wire === 2 && value.uses.length)
      ? ['  let at = 0;']
      : []),
    ...inNumberOrder.flatMap(({ write }) => write.map((line) => `  ${line}`)),
    '}',
    `export const ${name}: MessageType<${name}> = new MessageType<${name}>('${full}', [`,
    ...fields.map(({ entry }) => `  ${entry}`),
    `], read${name}, write${name});`,
    '',
  ];
}

const enumCode = (type) => [
  `export enum ${nameOf(type)} {`,
  ...type.values.map((value) => `  ${value.name} = ${value.number},`),
  '}',
  '',
];

function serviceCode(service, use) {
  return [
    `export const ${service.name}Definition = {`,
    ...service.methods.flatMap((method) => {
      const [request, response] = [method.input, method.output].map((type) => {
        use(type, nameOf(type));
        return nameOf(type);
      });
      return [
        `  ${method.localName}: {`,
        `    path: '/${service.typeName}/${method.name}',`,
        `    request: ${request},`,
        `    response: ${response},`,
        `    stream: ${method.methodKind === 'server_streaming'},`,
        '  },',
      ];
    }),
    '} as const;',
    '',
  ];
}

const nested = (messages) =>
  messages.flatMap((message) => [message, ...nested(message.nestedMessages)]);
const header = '// Written by "npm run generate" from the .proto files.\n';

const output = new Map();
const services = [];
for (const file of registry.files) {
  const imports = new Map();
  const use = (type, ...used) => {
    if (!type || type.file === file) return;
    const list = imports.get(type.file.name) ?? new Set();
    for (const name of used) list.add(name);
    imports.set(type.file.name, list);
  };
  const messages = nested(file.messages);
  const body = [
    ...[...file.enums, ...messages.flatMap((message) => message.nestedEnums)].flatMap(enumCode),
    ...messages.flatMap((message) => messageCode(message, use)),
    ...file.services.flatMap((service) => serviceCode(service, use)),
  ];
  const puts = body.some((line) => line.includes('put(m.')) ? 'put, ' : '';
  output.set(`${file.name}.ts`, [
    "import { type Init, MessageType } from '#messages/message.ts';",
    `import { ${puts}type Reader, type Writer } from '#messages/wire.ts';`,
    ...[...imports].map(
      ([from, used]) => `import { ${[...used].join(', ')} } from '#messages/generated/${from}.ts';`,
    ),
    '',
    ...body,
  ]);
  for (const service of file.services) services.push([service, file.name]);
}
output.set('services.ts', [
  ...services.map(
    ([service, file]) =>
      `import { ${service.name}Definition } from '#messages/generated/${file}.ts';`,
  ),
  '',
  '/** Every service by its full name. */',
  'export const services = {',
  ...services.map(([service]) => `  '${service.typeName}': ${service.name}Definition,`),
  '} as const;',
  '',
]);

rmSync(target, { recursive: true, force: true });
for (const [path, lines] of output) {
  const file = join(target, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, `${header}${lines.join('\n')}`);
}
writeFileSync(stamp, version);
