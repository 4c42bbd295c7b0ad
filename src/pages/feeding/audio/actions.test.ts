/*
 * Drives the actions of the clip page against a fake server, with the recorder, the microphone
 * request and file removal replaced by mocks and the clock moved by hand. A test opens the page,
 * runs actions by their keys in the order a user would cause them, and then compares the page's
 * state, the server's log and the messages shown. The fake server's list is mutable, so a test can
 * also change it behind the page's back and see what the next load makes of it.
 */
import { audio } from '#/platform/audio';
import { files } from '#/platform/files';
import { type AudioClip } from '#/records';
import { DEVICE } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

/**
 * These values must match the keys of the action map that the factory returns; the names on the
 * left are just for reading the tests.
 */
const key = {
  toggleMode: 'func5',
  mark: 'func6',
  deleteMarked: 'func7',
  openRecorder: 'func8',
  closeRecorder: 'func9',
  start: 'func11',
  finish: 'func12',
  typeName: 'func15',
  saveName: 'func16',
  deleteOne: 'func17',
  sort: 'func18',
  openClip: 'func20',
  openRename: 'func21',
} as const;

/**
 * There is no url in these clips, so none of them can match the url of a new recording when a
 * refused save looks for it in the list.
 */
const clipOf = (id: number, type: AudioClip['data']['type']) =>
  ({ id, data: { type, display_name: `clip ${id}` } }) as AudioClip;

/**
 * Addresses of the sound files the code has removed, emptied before each test; no real file is
 * touched.
 */
let removed: string[];
beforeEach(() => {
  signInUser();
  removed = [];
  jest.spyOn(files, 'remove').mockImplementation(async (uri) => void removed.push(uri));
  // The clock stands still unless a test moves it, while these three stay real so that pending
  // asynchronous work can still go on.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/**
 * The async variant lets promise callbacks run between the ticks, which the recorder's count needs
 * when a tick ends the recording.
 */
const seconds = (count: number) => jest.advanceTimersByTimeAsync(count * 1000);

/** The page of a member with two clips of the system and two of their own, and a microphone that hears. */
async function open() {
  // Read at the moment of a call, so what a test changes here after opening the page still counts.
  const server = {
    clips: [clipOf(1, 'system'), clipOf(2, 'system'), clipOf(3, 'customer'), clipOf(4, 'customer')],
    refused: new Set<unknown>(),
    calls: [] as [string, unknown][],
  };
  // Logs the call first and refuses it afterwards, so refused calls are in the log too.
  const answer = (name: string, run: (kwargs: Record<string, unknown>) => void = () => {}) => ({
    [name]: (kwargs: Record<string, unknown>) => {
      server.calls.push([name, kwargs.id ?? kwargs.ids ?? kwargs.formData]);
      // A call with an id is refused by that id, others by their function name: adding 4 refuses
      // both renaming and deleting clip 4, while creating needs "audio.create".
      if (server.refused.has(kwargs.id ?? name))
        return { status: 'error', message: `refused ${String(kwargs.id ?? name)}` };
      run(kwargs);
      return { status: 'success' };
    },
  });
  // Listing doesn't go through the logging helper, so the log holds writes alone and reloads don't
  // disturb the comparisons.
  fakeServer(
    cloudFunctions({
      'device.user_get': () => ({ object: { uuid: DEVICE }, device_member: { uuid: 'm1', data: {} } }),
      'audio.list': () => ({ objects: server.clips }),
      ...answer('audio.create'),
      ...answer('audio.update'),
      ...answer('audio.delete', ({ id }) => (server.clips = server.clips.filter((clip) => clip.id !== id))),
      ...answer('audio.bulk_edit_order', ({ ids }) => {
        server.clips = (ids as number[]).map((id) => server.clips.find((clip) => clip.id === id)!);
      }),
    }),
  );
  const page = fakePage(workflowStoreOptionsFactory, { uuid: DEVICE });
  const microphone = jest.spyOn(audio.microphone, 'request').mockResolvedValue('granted');
  const stop = jest.fn(async () => 'file:///recording.m4a');
  jest.spyOn(audio, 'record').mockImplementation(async () => ({ stop }));
  const upload = jest.fn(
    async () => ({ key: 'u/1.m4a', name: 'recording.m4a' }) as { key: string } | undefined,
  );
  // Can be set after the page was made, because the upload looks the function up on the context
  // when it runs.
  page.context.uploadFileToOSS = upload;
  await page.show();
  const ids = () => page.state.audio_list.map(({ id }) => id);
  return { ...page, server, microphone, stop, upload, ids };
}

it('makes a new clip of a recording, whichever clip was open before', async () => {
  const { run, state, server, stop } = await open();
  // Leaves clip 3 as the current item. Opening the recorder has to clear it, or saving would
  // rename clip 3 instead of creating a clip.
  await run(key.openClip, { eventData: 3 });
  await run(key.openRecorder);
  await run(key.start);
  await seconds(4);
  expect(state.record_seconds).toBe(4);
  await run(key.finish);
  expect([state.record_pop, state.namePop, state.formData.display_name]).toEqual([false, true, '']);
  await run(key.typeName, { data: { detail: { value: '开饭' } } });
  await run(key.saveName);
  expect(server.calls).toEqual([
    [
      'audio.create',
      {
        name: 'recording.m4a',
        url: expect.stringMatching(/u\/1\.m4a$/),
        type: 'customer',
        icon: 'sound-clip-own.webp',
        display_name: '开饭',
        bg_color: 'rgb(33,150,243)',
      },
    ],
  ]);
  // The local file goes once it has been uploaded, so one stop is matched by one removal.
  expect([stop.mock.calls.length, removed.length]).toEqual([1, 1]);
});

it('asks for no name when the sheet was closed while the recording was sent', async () => {
  const { run, state, upload } = await open();
  await run(key.openRecorder);
  await run(key.start);
  await seconds(4);
  // Closes the sheet in the middle of the upload. The recording has already been taken over by
  // then, so closing finds nothing to stop, and the closed sheet keeps the name from being asked.
  upload.mockImplementation(async () => {
    await run(key.closeRecorder);
    return { key: 'u/1.m4a' };
  });
  await run(key.finish);
  expect([upload.mock.calls.length, state.namePop]).toEqual([1, false]);
});

it('ends by itself after ten seconds', async () => {
  const { run, state } = await open();
  await run(key.openRecorder);
  await run(key.start);
  // Ten is not yet over the limit, so the count still shows 10; the eleventh tick finishes the
  // recording.
  await seconds(10);
  expect([state.recording, state.record_seconds]).toEqual([true, 10]);
  await seconds(1);
  expect([state.recording, state.namePop]).toEqual([false, true]);
});

// Three seconds is still too short, as the limit itself is included, and that is the one case that
// tells the user something.
it.each([
  ['it was too short', 3, key.finish, ['录音时长不足3秒']],
  ['its sheet is closed', 5, key.closeRecorder, []],
  ['the page or the app is left', 5, 'onHide', []],
] as const)('drops the recording when %s', async (_, length, end, told) => {
  const { run, state, stop, upload, messages } = await open();
  await run(key.openRecorder);
  await run(key.start);
  await seconds(length);
  await run(end);
  // Long enough to pass the ten second limit, so a count that was left running would finish the
  // recording a second time and show up below.
  await seconds(20);
  expect([stop.mock.calls.length, upload.mock.calls.length, removed.length]).toEqual([1, 0, 1]);
  expect([state.recording, state.namePop, messages]).toEqual([false, false, told]);
});

it.each([key.closeRecorder, 'onHide'] as const)(
  'lets go a microphone that starts after %s',
  async (leave) => {
    const { run, state, stop } = await open();
    let begin = () => {};
    jest.spyOn(audio, 'record').mockReturnValue(new Promise((resolve) => (begin = () => resolve({ stop }))));
    await run(key.openRecorder);
    const started = run(key.start);
    // Brings the start past the microphone request, so that it is waiting for the recorder when
    // the page is left.
    await jest.advanceTimersByTimeAsync(0);
    await run(leave);
    begin();
    await started;
    expect([stop.mock.calls.length, state.recording]).toEqual([1, false]);
  },
);

it('says why there is no recording, and can be tried again', async () => {
  const { run, state, microphone, stop, upload, messages } = await open();
  await run(key.openRecorder);
  microphone.mockResolvedValueOnce('denied');
  await run(key.start);
  expect([state.recording, messages]).toEqual([false, ['请在系统设置允许访问麦克风']]);
  // First stopping fails, then uploading. Both end in the same message with the sheet still open,
  // which is why the second round can start without opening it again.
  for (const step of [stop, upload]) {
    await run(key.start);
    await seconds(5);
    step.mockRejectedValueOnce(new Error('broken off'));
    await run(key.finish);
    expect([state.record_pop, state.namePop]).toEqual([true, false]);
  }
  expect(messages.slice(1)).toEqual(['音频上传失败，请重新录制', '音频上传失败，请重新录制']);
});

it('asks no second time for the name of a clip that was saved without an answer', async () => {
  const { run, state, server } = await open();
  await run(key.openRecorder);
  await run(key.start);
  await seconds(4);
  await run(key.finish);
  await run(key.typeName, { data: { detail: { value: '开饭' } } });
  server.refused.add('audio.create');
  await run(key.saveName);
  expect(state.namePop).toBe(true);
  // The save is refused both times, but now the list has a clip with the form's url, which proves
  // that it was stored.
  server.clips.push({ id: 5, data: state.formData } as AudioClip);
  await run(key.saveName);
  expect(state.namePop).toBe(false);
});

it('renames the own clips only', async () => {
  const { run, state, server } = await open();
  await run(key.openClip, { eventData: 1 });
  await run(key.openRename);
  expect([state.editPop, state.namePop]).toEqual([true, false]);
  await run(key.openClip, { eventData: 4 });
  await run(key.openRename);
  await run(key.typeName, { data: { detail: { value: 'new' } } });
  // Typing changes a copy of the clip's data, not the list.
  expect(state.audio_list[3]!.data.display_name).toBe('clip 4');
  server.refused.add(4);
  await run(key.saveName);
  expect([state.namePop, state.formData.display_name]).toEqual([true, 'new']);
});

it('deletes what is marked, and tells what stayed', async () => {
  const { run, show, server, ids, messages, state } = await open();
  await run(key.toggleMode);
  await run(key.deleteMarked);
  for (const id of [3, 4]) await run(key.mark, { eventData: id, data: true });
  // Loads the list again between marking and deleting; the marks have to outlast that.
  await show('active');
  server.refused.add(3);
  await run(key.deleteMarked);
  expect([ids(), state.mode, messages]).toEqual([[1, 2, 3], 'preview', ['未选中任何条目', 'refused 3']]);
});

it('takes a clip from the list that was deleted on another phone', async () => {
  const { run, server, ids } = await open();
  server.clips = server.clips.filter(({ id }) => id !== 4);
  server.refused.add(4);
  await run(key.deleteOne, { eventData: 4 });
  expect(ids()).toEqual([1, 2, 3]);
});

it('stores the last of several quick orders, and shows the old one when it is refused', async () => {
  const { run, state, server, ids } = await open();
  const [a, b, c, d] = state.audio_list;
  await Promise.all([
    run(key.sort, { data: [b, a, c, d] }),
    run(key.sort, { data: [c, a, b, d] }),
    run(key.sort, { data: [d, a, b, c] }),
  ]);
  // The first order is under way when the other two come, so the second is replaced by the third
  // before it could be sent.
  expect(server.calls.map(([, order]) => order)).toEqual([
    [2, 1, 3, 4],
    [4, 1, 2, 3],
  ]);
  server.refused.add('audio.bulk_edit_order');
  // Shown at once, then refused; the reload brings back the order the server has.
  await run(key.sort, { data: [a, b, c, d] });
  expect(ids()).toEqual([4, 1, 2, 3]);
});
