/*
 * Finishes the generated Android and iOS projects in one run: loads both, has each changed by its
 * own function, and commits at the end.
 */
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { MobileProject } from '@trapezedev/project';
import { finishAndroid } from './android.ts';
import { finishIos } from './ios.ts';

const root = fileURLToPath(new URL('..', import.meta.url));
const [android, ios] = ['android', 'ios/App'];
const project = new MobileProject(root, { android: { path: android }, ios: { path: ios } });
await project.load();
if (!project.android || !project.ios) throw new Error('The native projects are missing.');

finishAndroid(project.android, join(root, android));
await finishIos(project.ios, join(root, ios));
// Writes what was changed through the project object; the file edits are on disk already.
await project.commit();
