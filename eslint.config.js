/*
 * Sets the lint rules by kind of file: general ones for TypeScript, import limits for the
 * backend's areas, and Angular's together with the project's own for the app's code and templates.
 * Entries are read from top to bottom, and for a file that several of them match, a later setting
 * of a rule replaces an earlier one.
 */
import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { numbers, switches } from './tools/fields.mjs';
import { icons } from './tools/icons.mjs';
import { ionicParts } from './tools/ionic-parts.mjs';
import { layers } from './tools/layers.mjs';

/**
 * The keys are the names the rules go by below, after the prefix app/: the key icons is switched
 * on as app/icons.
 */
const app = { rules: { icons, 'ionic-parts': ionicParts, layers, numbers, switches } };

export default defineConfig([
  { ignores: ['www/', '.angular/', '.cache/', 'coverage/', 'test-results/', 'ios/', 'android/'] },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommended],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'prefer-const': 'error',
    },
  },
  {
    files: ['backend/api/*/*.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            { regex: '^\\.\\./[^.]', message: 'Areas know of no other: what they share lies in world/.' },
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { app },
    rules: {
      'app/icons': 'error',
      'app/ionic-parts': 'error',
      'app/layers': 'error',
      'app/numbers': 'error',
      'app/switches': 'error',
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: '/helper/[\\w.-]+\\.service$',
              message: 'Its members have homes of their own, which it names. Ask these.',
            },
          ],
        },
      ],
      'no-restricted-syntax': [
        'error',
        {
          selector: "CallExpression[callee.object.name='console'][callee.property.name='log']",
          message: 'Use console.debug for the log that production switches off.',
        },
      ],
    },
  },
  { files: ['src/**/*.spec.ts'], rules: { 'no-restricted-imports': 'off' } },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    plugins: { app },
    rules: {
      'app/switches': 'error',
      // It does not see the inputs that callers project into a field's label.
      '@angular-eslint/template/label-has-associated-control': 'off',
    },
  },
]);
