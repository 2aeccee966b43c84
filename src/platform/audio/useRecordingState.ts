import { useEffect, useState } from 'react';
import type { Recording, RecordingState } from './types';

const EVERY_MS = 500;

const stateOf = (recording: Recording): RecordingState => ({
  running: recording.running(),
  seconds: recording.seconds(),
});

/** How far a recording is, read anew every half second. */
export function useRecordingState(recording: Recording): RecordingState {
  const [state, setState] = useState(() => stateOf(recording));
  useEffect(() => {
    const timer = setInterval(() => setState(stateOf(recording)), EVERY_MS);
    return () => clearInterval(timer);
  }, [recording]);
  return state;
}
