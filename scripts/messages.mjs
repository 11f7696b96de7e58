/**
 * Generates src/messages/generated from the .proto files: for each message a type with functions
 * that read and write it, and for each service a table of its methods. Does nothing if neither the
 * .proto files nor this script have changed.
 */
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const sourceFolder = join(root, 'src/messages');
const targetFolder = join(sourceFolder, 'generated');
const stampFile = join(targetFolder, 'stamp');

const inputFiles = [
  fileURLToPath(import.meta.url),
  ...readdirSync(sourceFolder, { recursive: true })
    // Skips hidden files, which some editors leave behind.
    .filter((file) => file.endsWith('.proto') && !basename(file).startsWith('.'))
    .sort()
    .map((file) => join(sourceFolder, file)),
];
const hash = createHash('sha256');
for (const file of inputFiles) hash.update(file.slice(root.length)).update(readFileSync(file));
const inputHash = hash.digest('hex');
if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === inputHash) process.exit();

const { createFileRegistry, fromBinary, ScalarType } = await import('@bufbuild/protobuf');
const { FileDescriptorSetSchema } = await import('@bufbuild/protobuf/wkt');

const buf = (...args) =>
  execFileSync(join(root, 'node_modules/.bin/buf'), args, {
    cwd: root,
    maxBuffer: 1 << 28,
    // `buf lint` and `buf breaking` print their findings to stdout.
    stdio: ['ignore', args[0] === 'build' ? 'pipe' : 'inherit', 'inherit'],
  });
buf('lint');
// Fails if the schema is incompatible with that of the apps and services in use.
buf('breaking', '--against', 'src/messages/inUse.binpb.gz');
const descriptorSet = buf('build', '-o', '-');
const registry = createFileRegistry(fromBinary(FileDescriptorSetSchema, descriptorSet));

const scalars = {
  [ScalarType.STRING]: { name: 'string', type: 'string', zero: "''", wire: 2 },
  [ScalarType.BYTES]: { name: 'bytes', type: 'Uint8Array', zero: 'new Uint8Array(0)', wire: 2 },
  [ScalarType.BOOL]: { name: 'bool', type: 'boolean', zero: 'false', wire: 0 },
  [ScalarType.INT32]: { name: 'int32', type: 'number', zero: '0', wire: 0 },
  [ScalarType.INT64]: { name: 'int64', type: 'bigint', zero: '0n', wire: 0 },
  [ScalarType.FLOAT]: { name: 'float', type: 'number', zero: '0', wire: 5 },
  [ScalarType.DOUBLE]: { name: 'double', type: 'number', zero: '0', wire: 1 },
};

/** One-line comments above the fields of top-level messages. The generated types get them too. */
const fieldComments = new Map();
for (const { proto } of registry.files) {
  for (const { path, leadingComments } of proto.sourceCodeInfo?.location ?? []) {
    const [containerKind, messageIndex, memberKind, fieldIndex] = path;
    const isField = path.length === 4 && containerKind === 4 && memberKind === 2;
    if (isField && leadingComments?.trim().match(/^.+$/)) {
      fieldComments.set(proto.messageType[messageIndex].field[fieldIndex], leadingComments.trim());
    }
  }
}

const typeNames = new Map();
function nameOf(type) {
  if (!typeNames.has(type)) {
    typeNames.set(type, type.parent ? `${nameOf(type.parent)}_${type.name}` : type.name);
  }
  return typeNames.get(type);
}

/** Returns the code for a single value of a field, which may be part of a list or a map. */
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
  const scalarCode = scalars[scalar];
  if (!scalarCode) throw new Error(`cannot generate code for the type ${ScalarType[scalar]}`);
  const { name } = scalarCode;
  return {
    ...scalarCode,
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
  // Protobuf treats an `optional` field as a oneof with a single field.
  const oneof = field.oneof?.name ?? (field.proto.proto3Optional ? `_${field.name}` : undefined);
  const comment = fieldComments.get(field.proto);
  const common = { name, value, uses: value.uses, comment: comment && `  /** ${comment} */` };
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
      usesOffset: true,
    };
  }
  if (field.fieldKind === 'list') {
    const isPacked = value.wire !== 2;
    return {
      ...common,
      entry: entry('list'),
      type: `${name}: ${value.type}[];`,
      zero: '[]',
      read: [
        `case ${tag(value.wire)}: m.${name}.push(${value.read}); break;`,
        ...(isPacked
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
      write: isPacked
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
      usesOffset: !isPacked,
    };
  }
  const canBeUndefined = oneof || field.message;
  const otherChoices = field.oneof?.fields.filter((other) => other !== field) ?? [];
  const clearOthers = otherChoices.map((other) => `m.${other.jsonName} = `).join('');
  const isSetCode = canBeUndefined
    ? `m.${name} !== undefined && m.${name} !== null`
    : value.name === 'bytes'
      ? `m.${name}?.length`
      : value.name === 'float' || value.name === 'double'
        ? `m.${name} || Number.isNaN(m.${name})`
        : `m.${name}`;
  return {
    ...common,
    entry: entry('one'),
    type: canBeUndefined ? `${name}: ${value.type} | undefined;` : `${name}: ${value.type};`,
    zero: canBeUndefined ? 'undefined' : value.zero,
    read: [
      `case ${tag(value.wire)}: ${clearOthers ? `${clearOthers}undefined; ` : ''}m.${name} = ${value.read}; break;`,
    ],
    write: [`if (${isSetCode}) { w.uint32(${tag(value.wire)}); ${value.write(`m.${name}!`)} }`],
    usesOffset: Boolean(field.message),
  };
}

function messageCode(message, addImport) {
  const name = nameOf(message);
  const fields = message.fields.map(fieldCode);
  for (const { uses } of fields) addImport(...uses);
  const inNumberOrder = [...message.fields.keys()]
    .sort((a, b) => message.fields[a].number - message.fields[b].number)
    .map((i) => fields[i]);
  const fullName = message.typeName;
  return [
    `export interface ${name} {`,
    ...fields.flatMap(({ comment, type }) => (comment ? [comment, `  ${type}`] : [`  ${type}`])),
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
    ...(fields.some(({ usesOffset, value }) => usesOffset && value.wire === 2 && value.uses.length)
      ? ['  let at = 0;']
      : []),
    ...inNumberOrder.flatMap(({ write }) => write.map((line) => `  ${line}`)),
    '}',
    `export const ${name}: MessageType<${name}> = new MessageType<${name}>('${fullName}', [`,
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

function serviceCode(service, addImport) {
  return [
    `export const ${service.name}Definition = {`,
    ...service.methods.flatMap((method) => {
      const [request, response] = [method.input, method.output].map((type) => {
        addImport(type, nameOf(type));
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

const files = new Map();
const services = [];
for (const file of registry.files) {
  const imports = new Map();
  const addImport = (type, ...names) => {
    if (!type || type.file === file) return;
    const list = imports.get(type.file.name) ?? new Set();
    for (const name of names) list.add(name);
    imports.set(type.file.name, list);
  };
  const messages = nested(file.messages);
  const body = [
    ...[...file.enums, ...messages.flatMap((message) => message.nestedEnums)].flatMap(enumCode),
    ...messages.flatMap((message) => messageCode(message, addImport)),
    ...file.services.flatMap((service) => serviceCode(service, addImport)),
  ];
  const putImport = body.some((line) => line.includes('put(m.')) ? 'put, ' : '';
  files.set(`${file.name}.ts`, [
    "import { type Init, MessageType } from '#messages/message.ts';",
    `import { ${putImport}type Reader, type Writer } from '#messages/wire.ts';`,
    ...[...imports].map(
      ([from, names]) =>
        `import { ${[...names].join(', ')} } from '#messages/generated/${from}.ts';`,
    ),
    '',
    ...body,
  ]);
  for (const service of file.services) services.push([service, file.name]);
}
files.set('services.ts', [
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

rmSync(targetFolder, { recursive: true, force: true });
for (const [path, lines] of files) {
  const file = join(targetFolder, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, `${header}${lines.join('\n')}`);
}
writeFileSync(stampFile, inputHash);
