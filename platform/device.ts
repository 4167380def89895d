import * as Device from 'expo-device';

interface DeviceFigures {
  apiLevel: number | null;
  /** The model, never the single device. */
  deviceID: string | null;
  brand: string | null;
  usedMemory?: number;
  totalMemory: number | null;
}

interface HermesEngine {
  getInstrumentedStats?(): { js_heapSize?: number };
}

/** What helps to tell a slow device from a slow screen. */
export async function getAndroidDiagnosticInfo(): Promise<DeviceFigures> {
  const { HermesInternal } = globalThis as { HermesInternal?: HermesEngine };
  return {
    apiLevel: Device.platformApiLevel,
    deviceID: Device.modelName,
    brand: Device.brand,
    usedMemory: HermesInternal?.getInstrumentedStats?.().js_heapSize,
    totalMemory: Device.totalMemory,
  };
}
