/** The texts of the prompt that asks where the photo comes from. */
export interface PhotoPrompt {
  header: string;
  camera: string;
  library: string;
  cancel: string;
}

/** Lets the user take or pick a photo; resolves it in Base64, rejects when cancelled. */
export function choosePhoto(_prompt: PhotoPrompt): Promise<string> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(',')[1]);
    reader.onerror = () => reject(reader.error);
    input.oncancel = () => reject(new Error('No photo was chosen.'));
    input.onchange = () => reader.readAsDataURL(input.files![0]);
    input.click();
  });
}
