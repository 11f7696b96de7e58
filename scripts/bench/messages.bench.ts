import { fileURLToPath } from 'node:url';
import protobufjs from 'protobufjs';
import { BatchResponse } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import { type Bench, compare } from './bench.ts';
import { sampleGames } from './sample.ts';

/** protobufjs with the decoder that it generates for this schema, its fastest. */
function peerType(name: string) {
  const root = new protobufjs.Root();
  const messages = fileURLToPath(new URL('../../src/messages/', import.meta.url));
  root.resolvePath = (_, target) =>
    target.startsWith('google/') ? target : target.startsWith('/') ? target : messages + target;
  root.loadSync('kavuni/batcher/v1/batcher.proto');
  return root.resolveAll().lookupType(name).setup();
}

const bench: Bench = async () => {
  const batch = BatchResponse.create({ games: sampleGames(500) });
  const bytes = BatchResponse.encode(batch);
  const json = JSON.stringify(BatchResponse.toJSON(batch));
  const peer = peerType(BatchResponse.typeName);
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
