/*
 * Tests the editor page together with the fields whose text it edits. The helper open mounts the
 * page for a field's id and lets a test speak as the iframe inside it. Messages in the json: form
 * carry the edited text back to the field.
 */
import { act, render, screen } from '@testing-library/react';

import { PivoracLexicalEditor } from '#/components/LexicalEditor';
import { LexicalEditorEvent } from '#/components/lexicalEditorStates';
import { FloatingRoot } from '#/kit/floating';
import { fakeNavigation } from '#/test/fakeNavigation';

import LexicalScreen from './Screen';

const navigation = fakeNavigation();

async function open(params: object) {
  const route = { name: 'plugin-lexical', key: JSON.stringify(params), params };
  const { container, unmount } = render(<LexicalScreen navigation={navigation} route={route} />);
  // Lets the fetch of the editor settle; the iframe is looked up after that.
  await act(async () => {});
  const { contentWindow: source, srcdoc } = container.querySelector('iframe')!;
  const post = (data: string) =>
    act(() => void window.dispatchEvent(new MessageEvent('message', { data, source })));
  return { post, srcdoc, unmount };
}
const saved = (value: string) => `json:${JSON.stringify({ type: 'valueChange', payload: { value } })}`;

beforeEach(() => {
  // navigation is shared by the tests, so its calls are cleared, or goBack would be counted across
  // them.
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  globalThis.fetch = jest.fn(async () => ({ ok: true, text: async () => '<p>editor</p>' })) as never;
});

it('hands a text to the editor, and what comes back to its own field', async () => {
  const [first, second] = [jest.fn(), jest.fn()];
  // Two entries have the type paragraph, with a small or a capital letter; the third has the word
  // in its text and is not counted.
  const paragraphs = '{"type":"paragraph"},{"type":"Paragraph"},{"text":"paragraph 3"}';
  render(
    <FloatingRoot>
      <PivoracLexicalEditor value={paragraphs} onValueChange={first} />
      <PivoracLexicalEditor value="second" onValueChange={second} />
      <PivoracLexicalEditor value="third" />
    </FloatingRoot>,
  );
  expect(screen.getByText('富文本(2段)')).toBeTruthy();

  // Ids count from 0 in the order of the fields, so 1 is the second.
  const editor = await open({ id: 'lexical-editor-1' });
  expect(editor.srcdoc).toContain('"value":"second"');
  // No prefix, broken JSON and another type of event: none of them may close the page.
  for (const text of ['hello', 'json:{', 'json:{"type":"heightChange"}']) editor.post(text);
  expect(navigation.goBack).not.toHaveBeenCalled();
  editor.post(saved('new'));
  expect(second.mock.calls).toEqual([[{ detail: 'new' }]]);
  expect(first).not.toHaveBeenCalled();
  expect(screen.getByText('富文本已更新')).toBeTruthy();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  editor.unmount();

  // This field has no onValueChange, yet the text it was given must be there when it is opened
  // again.
  const third = await open({ id: 'lexical-editor-2' });
  third.post(saved('kept'));
  third.unmount();
  expect((await open({ id: 'lexical-editor-2' })).srcdoc).toContain('"value":"kept"');
});

it('goes back from a text that has no field', async () => {
  const heard = jest.fn();
  LexicalEditorEvent.on('valueChange', heard);
  // No field has this id, so no valueChange is sent on, but the page still closes.
  (await open({ id: 'lexical-editor-99' })).post(saved('lost'));
  expect(heard).not.toHaveBeenCalled();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it('offers to try again when the editor can not be loaded', async () => {
  // Fails just once: the click on 刷新 fetches again and gets the answer set up in beforeEach.
  jest.mocked(globalThis.fetch).mockRejectedValueOnce(new TypeError('Failed to fetch'));
  render(<LexicalScreen navigation={navigation} route={{ name: 'plugin-lexical', key: 'offline' }} />);
  await act(async () => {});
  await act(async () => screen.getByText('刷新').click());
  expect(document.querySelector('iframe')).toBeTruthy();
});
