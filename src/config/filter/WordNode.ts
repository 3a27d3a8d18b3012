/** A node of the word tree: one level per character, made when a text first reaches it. */
export class WordNode {
  isEnd = false;
  private children: Map<string, WordNode> | undefined;
  /** The words that go on below this node. */
  private readonly words: string[] = [];

  constructor(private readonly depth = 0) {}

  add(word: string): void {
    if (word.length === this.depth) this.isEnd = true;
    else this.words.push(word);
  }

  getChild(character: string): WordNode | undefined {
    this.children ??= this.grow();
    return this.children.get(character);
  }

  private grow(): Map<string, WordNode> {
    const children = new Map<string, WordNode>();
    for (const word of this.words.splice(0)) {
      const character = word.charAt(this.depth);
      let child = children.get(character);
      if (child === undefined) {
        child = new WordNode(this.depth + 1);
        children.set(character, child);
      }
      child.add(word);
    }
    return children;
  }
}
