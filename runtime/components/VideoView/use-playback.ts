import { useState } from 'react';

export type Phase = 'waiting' | 'loading' | 'playing' | 'failed';

/** How far the video at an address has come. Another video begins anew. */
export function usePlayback(address: string, startsItself: boolean) {
  const [last, setLast] = useState<{ address: string; phase: Phase }>();
  const first: Phase = startsItself ? 'loading' : 'waiting';
  return {
    phase: last?.address === address ? last.phase : first,
    enter: (phase: Phase) => setLast({ address, phase }),
  };
}
