/*
 * Checks what formOf takes over from a gateway's document, and which documents give no form at
 * all.
 */
import { formOf } from './pay-frame';

describe('the document of a gateway', () => {
  it('leads on with its own fields, and with nothing that could run', () => {
    const text = `<form id="go" method="post" action="https://gateway.example/pay" onsubmit="steal()">
      <input name="MerchantID" value="7"><input name="Note" value="&quot;a&amp;b&quot;"><button>Go</button></form>
      <script>go.submit()</script>`;
    const form = formOf(text, 'frame');
    expect(form).toMatchObject({ action: 'https://gateway.example/pay', method: 'post', target: 'frame' });
    // The parser has decoded the entities in Note, and the button gives no entry.
    expect([...new FormData(form)]).toEqual([
      ['MerchantID', '7'],
      ['Note', '"a&b"'],
    ]);
    expect(form?.getAttribute('onsubmit')).toBeNull();
  });

  // No form, a scheme other than http or https, and a missing action.
  it.each(['<p>Closed</p>', '<form action="javascript:alert(1)"></form>', '<form></form>'])(
    'leads nowhere: %s',
    (text) => expect(formOf(text, 'frame')).toBeUndefined(),
  );
});
