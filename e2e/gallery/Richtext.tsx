import { type NavigationAction } from '@react-navigation/native';
import { useState } from 'react';

import { PageFrame } from '#/components';
import { DisplayRichtext } from '#/components/DisplayRichtext';
import { PivoracLexicalEditor } from '#/components/LexicalEditor';
import { Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import LexicalScreen from '../../src/pages/tools/lexical/Screen';
import { type Print } from './Gallery';
import { screen } from './screen';

const FIRST =
  '<h3>每周清洗</h3><p>取下<b>食碗</b>。</p><ul><li>温水</li><li>晾干</li></ul><p onclick="alert()">装回</p>';

function Field({ print }: { print: Print }) {
  const [value, setValue] = useState(FIRST);
  const change = (text: string) => {
    setValue(text);
    void print('value', JSON.parse(text));
  };
  return (
    <PageFrame title="Richtext">
      <PivoracLexicalEditor value={value} onValueChange={({ detail }) => change(detail)} />
      <PivoracLexicalEditor>
        <Text>own look</Text>
      </PivoracLexicalEditor>
      <DisplayRichtext value={value} contentWidth={280} style={{ padding: 16 }} />
    </PageFrame>
  );
}

let print: Print;
const Page = createPage({
  pageKey: 'gallery',
  workflowStoreOptionsFactory: () => ({ actions: {} }),
  render: () => <Field print={print} />,
});

/** A rich text in a page; its editor opens above that, as the navigator would show it. */
export function Richtext(props: { print: Print }) {
  print = props.print;
  const [params, setParams] = useState<Record<string, string>>();
  const open = (action: NavigationAction) => setParams((action.payload as { params: typeof params }).params);
  return (
    <>
      <View style={{ flex: 1, display: params ? 'none' : 'flex' }}>
        <Page {...screen} navigation={{ ...screen.navigation, dispatch: open }} />
      </View>
      {params && (
        <LexicalScreen
          route={{ name: 'plugin-lexical', key: 'plugin-lexical', params }}
          navigation={{ ...screen.navigation, goBack: () => setParams(undefined) }}
        />
      )}
    </>
  );
}
