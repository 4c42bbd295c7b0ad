import { readdirSync } from 'node:fs';
import { parse } from 'node:path';

import js from '@eslint/js';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import importX from 'eslint-plugin-import-x';
import reactHooks from 'eslint-plugin-react-hooks';
import prettier from 'eslint-config-prettier';
import ts from 'typescript';
import tseslint from 'typescript-eslint';

/** The rooms of src/ from top to bottom: a file imports from its own room and from those above it. */
const rooms = [
  'platform',
  'records',
  'config',
  'kit',
  'services',
  'runtime',
  'components',
  'pages',
  'web',
  'navigation',
  'app',
];

/** The same for server/, where three rooms share a step: operations call cloud functions, and both ask who is signed in. */
const serverRooms = [
  'records',
  'media',
  'base',
  'videos',
  'partners',
  'shop',
  'feeder',
  ['functions', 'webPages', 'api'],
  'maker',
  'seed',
  'bench',
];

const zonesOf = (folder, steps) =>
  steps.flatMap((step, index) =>
    [step].flat().flatMap((room) =>
      steps
        .slice(index + 1)
        .flat()
        .map((forbidden) => ({
          target: `./${folder}/${room}`,
          from: `./${folder}/${forbidden}`,
          message: `${room}/ stands above ${forbidden}/ and may not import from it: see CONTRIBUTING.md.`,
        })),
    ),
  );

/**
 * A phone can't render a text outside of <Text>, not even an empty one: `<View>{hint && <Hint />}</View>` ends the app where
 * `hint` is ''.
 */
const textInText = {
  create(context) {
    const { program, esTreeNodeToTSNodeMap } = context.sourceCode.parserServices;
    const partsOf = (type) => (type.isUnion() ? type.types : [type]);
    const isText = (type) => Boolean(type.flags & (ts.TypeFlags.StringLike | ts.TypeFlags.NumberLike));
    const report = (node) =>
      context.report({
        node,
        message: 'Only <Text> can render a text, also an empty one; a condition can be "!!text && …".',
      });
    const check = (node) => {
      const parts = partsOf(program.getTypeChecker().getTypeAtLocation(esTreeNodeToTSNodeMap.get(node)));
      // What is passed on, such as children, is its maker's concern.
      if (parts.some(isText) && !parts.some((part) => part.flags & ts.TypeFlags.Object)) report(node);
    };
    const box = 'JSXElement[openingElement.name.name=/^(View|ScrollView|ShadowView|Modal|NativeButton)$/]';
    return {
      'LogicalExpression[operator="&&"][right.type=/^JSX/]': ({ left }) => check(left),
      [`${box} > JSXExpressionContainer > :not(LogicalExpression, JSXEmptyExpression)`]: check,
      [`${box} > JSXText[value=/\\S/]`]: report,
    };
  },
};

/** On a Mac `./Guide` finds `guide.ts`, too. */
const ownName = {
  create: ({ filename, report }) => ({
    Program(node) {
      const { dir, name } = parse(filename);
      const others = readdirSync(dir).map((file) => parse(file).name);
      const twin = others.find((other) => other !== name && other.toLowerCase() === name.toLowerCase());
      if (twin) report({ node, message: `"${name}" and "${twin}" differ by capitals alone.` });
    },
  }),
};

export default tseslint.config(
  { ignores: ['dist', 'node_modules', 'android', '.expo', '.data'] },
  js.configs.recommended,
  tseslint.configs.recommended,
  {
    files: ['**/*.{ts,tsx}'],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    plugins: {
      'import-x': importX,
      'react-hooks': reactHooks,
      app: { rules: { 'own-name': ownName, 'text-in-text': textInText } },
    },
    settings: {
      'import-x/resolver-next': [createTypeScriptImportResolver()],
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts', '.tsx'] },
      'import-x/extensions': ['.ts', '.tsx'],
    },
    rules: {
      'app/own-name': 'error',
      'app/text-in-text': 'error',
      'import-x/no-cycle': ['error', { ignoreExternal: true }],
      'import-x/no-restricted-paths': [
        'error',
        {
          zones: [
            ...zonesOf('src', rooms),
            ...zonesOf('server', serverRooms),
            { target: './src', from: './server', message: 'The app does not import from its server.' },
          ],
        },
      ],
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
    },
  },
  // A test of one room may need what stands below it to set the scene.
  { files: ['server/**/*.test.ts'], rules: { 'import-x/no-restricted-paths': 'off' } },
  {
    files: ['**/*.{js,cjs,mjs}'],
    languageOptions: {
      globals: { module: 'writable', require: 'readonly', process: 'readonly', console: 'readonly' },
    },
    rules: { '@typescript-eslint/no-require-imports': 'off' },
  },
  prettier,
);
