/** A document of the gateway's own, which goes on by itself. */
export function leadingTo(page: string): string {
  return `<!doctype html><meta charset="utf-8"><title>ECPay</title>
    <form id="go" action="${page}"><button>ECPay</button></form>
    <script>document.getElementById('go').submit()</script>`;
}
