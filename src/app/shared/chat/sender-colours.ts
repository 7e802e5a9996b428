/** Tells the speakers of a public room apart: each has a light colour, for as long as the page lives. */
export class SenderColours {
  private readonly known = new Map<string, string>();

  constructor(private readonly draw = () => `hsl(${Math.floor(Math.random() * 360)} 85% 78%)`) {}

  of(sender = ''): string {
    const colour = this.known.get(sender) ?? this.draw();
    this.known.set(sender, colour);
    return colour;
  }
}
