import { chooseFiles } from './browser-photos';

describe('the file chooser', () => {
  const chooser = () => document.querySelector('input') as HTMLInputElement;

  it('gives what was chosen, rejects when closed, and leaves nothing in the page', async () => {
    URL.createObjectURL = (file) => (file as File).name;
    const chosen = chooseFiles(true);
    // An input's `files` takes no plain array, so an own property hides it.
    Object.defineProperty(chooser(), 'files', { value: [new File([], 'a'), new File([], 'b')] });
    chooser().dispatchEvent(new Event('change'));
    expect(await chosen).toEqual(['a', 'b']);

    const closed = chooseFiles(false);
    chooser().dispatchEvent(new Event('cancel'));
    await expect(closed).rejects.toThrow('No photo was chosen');
    expect(chooser()).toBeNull();
  });
});
