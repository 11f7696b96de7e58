import { afterEach, expect, test, vi } from 'vitest';
import { DiscoveryDefinition, KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { OF_TESTS } from '../../backend/lean.ts';
import { withBackend } from '../../backend/testing.ts';
import { createGrpc } from './grpc.ts';

const held = withBackend();
afterEach(() => vi.unstubAllEnvs());

test('a proxy is not asked for what runs on this machine', async () => {
  vi.stubEnv('http_proxy', 'http://127.0.0.1:1');
  const grpc = createGrpc(() => {});
  const { rpcAddress } = held.backend;
  const headers = { [OF_TESTS]: 'yes' };
  const answer = await grpc.unary(rpcAddress, DiscoveryDefinition.get.path, '', 0, headers);
  grpc.close();
  const { services } = KavuniServices.decode(Buffer.from(answer, 'base64'));
  expect(services.api).toBe(rpcAddress);
});
