import { act, renderHook } from '@testing-library/react-native';
import { AudioModule } from 'expo-audio';
import { AppState } from 'react-native';
import { startRecording, usePlayer } from '.';

type Told = (status: object) => void;

/** The phone's recorder, as it behaves: `stop` always succeeds, and what became of the recording is told after it. */
const mockRecorder = {
  recording: false,
  outcome: { hasError: false, url: 'file:///cache/recording-1.m4a' } as object,
  told: undefined as Told | undefined,
  addListener(_: string, told: Told) {
    mockRecorder.told = told;
  },
  prepareToRecordAsync: async () => {},
  record() {
    mockRecorder.recording = true;
  },
  getStatus: () => ({ isRecording: mockRecorder.recording, durationMillis: 61_500 }),
  stop: jest.fn(async () => {
    mockRecorder.recording = false;
    void Promise.resolve().then(() => mockRecorder.told?.(mockRecorder.outcome));
  }),
  release: jest.fn(),
};
const mockPlayer = {
  muted: false,
  currentStatus: {},
  addListener: () => ({ remove() {} }),
  play: jest.fn(),
  pause: jest.fn(),
};
jest.mock('expo-audio', () => ({
  useAudioPlayer: () => mockPlayer,
  AudioModule: {
    AudioRecorder: jest.fn(() => mockRecorder),
    requestRecordingPermissionsAsync: jest.fn(async () => ({ granted: true })),
  },
}));
jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: async () => {},
  deactivateKeepAwake: async () => {},
}));

const voice = { uri: 'file:///cache/recording-1.m4a', name: 'voice.m4a', mime: 'audio/mp4' };

const listen = jest.spyOn(AppState, 'addEventListener');
const putAway = (state: 'background' | 'active') => {
  for (const [, told] of listen.mock.calls) told(state);
};

beforeEach(() => {
  jest.clearAllMocks();
  listen.mockReturnValue({ remove() {} });
});
afterEach(() => jest.useRealTimers());

test('a recording tells at once that the phone was put away, and gives its file while no timer runs', async () => {
  jest.useFakeTimers();
  const left = jest.fn();
  const recording = await startRecording(left);
  expect([recording.running(), recording.seconds()]).toEqual([true, 61.5]);
  putAway('background');
  expect(left).toHaveBeenCalledTimes(1);
  expect(recording.running()).toBe(false);
  expect(await recording.stop()).toEqual(voice);
  expect(await recording.stop()).toEqual(voice);
  expect(mockRecorder.stop).toHaveBeenCalledTimes(1);
  expect(mockRecorder.release).toHaveBeenCalledTimes(1);
});

test('a recording without sound has an address all the same, but counts as lost', async () => {
  mockRecorder.outcome = { hasError: true, url: voice.uri };
  const recording = await startRecording(() => {});
  await expect(recording.stop()).rejects.toThrow('فایل ضبط پیدا نشد');
});

test('without the permission nothing starts', async () => {
  jest
    .mocked(AudioModule.requestRecordingPermissionsAsync)
    .mockResolvedValueOnce({ granted: false } as never);
  await expect(startRecording(() => {})).rejects.toThrow('اجازه دسترسی به میکروفون داده نشد');
  expect(AudioModule.AudioRecorder).not.toHaveBeenCalled();
});

test('what plays falls silent for a recording', async () => {
  const { result } = renderHook(() => usePlayer({ uri: 'file:///cache/recording-0.m4a', headers: {} }));
  act(() => result.current.play());
  await startRecording(() => {});
  expect(mockPlayer.pause).toHaveBeenCalledTimes(1);
});

test('what played when the phone was put away isn’t heard when it comes back', () => {
  const { result } = renderHook(() => usePlayer({ uri: 'file:///cache/recording-0.m4a', headers: {} }));
  act(() => result.current.play());
  putAway('background');
  // Android plays it on, before the app hears that it is back
  expect(mockPlayer.muted).toBe(true);
  mockPlayer.pause.mockClear();
  putAway('active');
  expect(mockPlayer.pause).toHaveBeenCalledTimes(1);
  act(() => result.current.play());
  expect(mockPlayer.muted).toBe(false);
});
