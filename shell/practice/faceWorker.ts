import Human from '@vladmandic/human';
import { faceFromMesh } from './face.ts';

const folder = new URL('/face-models/', self.location.origin).href;

/** The models are loaded from the pretend phone's server. */
const human = new Human({
  // WebAssembly needs no graphics card, which many developers' machines lack.
  backend: 'wasm',
  wasmPath: folder,
  modelBasePath: folder,
  cacheModels: false,
  debug: false,
  warmup: 'none',
  filter: { enabled: false },
  gesture: { enabled: false },
  body: { enabled: false },
  hand: { enabled: false },
  object: { enabled: false },
  segmentation: { enabled: false },
  face: {
    enabled: true,
    detector: { modelPath: 'blazeface.json', maxDetected: 1, rotation: false },
    mesh: { enabled: true, modelPath: 'facemesh.json' },
    iris: { enabled: false },
    emotion: { enabled: false },
    description: { enabled: false },
    antispoof: { enabled: false },
    liveness: { enabled: false },
  },
});

self.onmessage = async ({ data }: MessageEvent<ImageBitmap>) => {
  try {
    const { face, error } = await human.detect(data);
    if (error) throw new Error(error);
    const mesh = face[0]?.mesh;
    self.postMessage({ face: mesh?.length ? faceFromMesh(mesh) : undefined });
  } catch (error) {
    self.postMessage({ error: String(error) });
  } finally {
    data.close();
  }
};
