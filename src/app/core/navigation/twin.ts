import { Routes } from '@angular/router';

/**
 * The two routes of a screen that serves both editions. Every route table comes with the first script, and
 * would bring along whatever else stood in this file.
 */
export function twin(path: string, loadComponent: Routes[number]['loadComponent']): Routes {
  return [
    { path, loadComponent },
    { path: `china-${path}`, loadComponent },
  ];
}
