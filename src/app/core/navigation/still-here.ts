import { Router } from '@angular/router';

/** Notes the page of now, and tells later whether the guest is on it yet: whoever has gone elsewhere is left in peace. */
export function stillHere(router: Router): () => boolean {
  const page = router.url;
  return () => router.url === page;
}
