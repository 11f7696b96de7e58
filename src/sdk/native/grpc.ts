import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

export type Headers = Record<string, string>;

interface RpcModule {
  /** Android only. */
  connect(service: string, address: string, insecure: boolean): void;
  /** iOS only. */
  insecureConnections(address: string): void;
  /** For every later call; takes the place of an earlier value of that name. */
  addHeader(name: string, value: string): void;
  /** Messages travel as base64 text. Of an empty one there may be none. */
  unaryCustomHeader(
    address: string,
    path: string,
    message: string,
    timeout: number,
    headers: Headers,
  ): Promise<string | null | undefined>;
  serverStream(
    address: string,
    path: string,
    message: string,
    timeout: number,
    headers: Headers,
    streamId: number,
  ): void;
}

export interface StreamFrame {
  streamId: number;
  done: boolean;
  data?: string;
  error?: string;
}

export const GrpcModule: RpcModule = NativeModules.GrpcModule;

export function onStreamFrame(listener: (frame: StreamFrame) => void): void {
  const emitter = IS_IOS ? new NativeEventEmitter(NativeModules.GrpcModule) : DeviceEventEmitter;
  emitter.addListener('ServerStreamData', listener as never);
}

export function openConnection(service: string, address: string, insecure: boolean): void {
  if (!IS_IOS) GrpcModule.connect(service, address, insecure);
  else if (insecure) GrpcModule.insecureConnections(address);
}
