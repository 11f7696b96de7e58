import { BatchResponse } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import { loadReferenceSchema } from '#messages/referenceSchema.ts';
import { type Bench, compare } from './bench.ts';
import { sampleGames } from './sample.ts';

const bench: Bench = async () => {
  const batch = BatchResponse.create({ games: sampleGames(500) });
  const bytes = BatchResponse.encode(batch);
  const json = JSON.stringify(BatchResponse.toJSON(batch));
  // `setup` generates a decoder for this schema, the same as in protobufjs's static code.
  const peer = loadReferenceSchema().lookupType(BatchResponse.typeName).setup();
  return [
    ...(await compare('decode a start-up batch of 500 games', () => BatchResponse.decode(bytes), [
      { name: 'protobufjs', work: () => peer.decode(bytes), aim: '1.0' },
      { name: 'JSON.parse', work: () => JSON.parse(json), aim: '2.0' },
    ])),
    ...(await compare('encode a start-up batch of 500 games', () => BatchResponse.encode(batch), [
      { name: 'protobufjs', work: () => peer.encode(batch).finish(), aim: '1.0' },
    ])),
  ];
};

export default bench;
