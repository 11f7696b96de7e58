import { afterEach, expect, test, vi } from 'vitest';
import { DiscoveryDefinition, KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { COMPLETE_RESPONSES_HEADER } from '../../backend/lean.ts';
import { withBackend } from '../../backend/testing.ts';
import { createGrpc } from './grpc.ts';

const context = withBackend();
afterEach(() => vi.unstubAllEnvs());

test('connects to a service on this machine directly, not through the proxy', async () => {
  vi.stubEnv('http_proxy', 'http://127.0.0.1:1');
  const grpc = createGrpc(() => {});
  const { rpcAddress } = context.backend;
  const headers = { [COMPLETE_RESPONSES_HEADER]: 'yes' };
  const response = await grpc.unary(rpcAddress, DiscoveryDefinition.get.path, '', 0, headers);
  grpc.close();
  const { services } = KavuniServices.decode(Buffer.from(response, 'base64'));
  expect(services.api).toBe(rpcAddress);
});
