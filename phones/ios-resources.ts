/*
 * Registers files in the Xcode project, which ignores a file in the folder until its project file
 * lists it. A file needs several linked entries: a reference, a place in the group App, and a
 * build file in the phase that copies or compiles it. The class adds these to the parsed project
 * in memory; copying the files and committing is up to the caller.
 */
import type { MobileProject } from '@trapezedev/project';

export type IosProject = NonNullable<MobileProject['ios']>;

interface Reference {
  value: string;
  comment: string;
}

/** Puts files of the folder `App` into the app. */
export class Resources {
  /**
   * This and the lists below are the parsed project's own objects, not copies, so pushing to them
   * changes the project.
   */
  private readonly objects: Record<string, Record<string, unknown>>;
  private readonly group: Reference[];
  private readonly bundled: Reference[];
  private readonly compiled: Reference[];
  private readonly regions: string[];
  private count = 0;

  constructor(ios: IosProject) {
    const xcode = ios.getPbxProject()!;
    this.objects = xcode['hash'].project.objects;
    this.group = xcode['getPBXGroupByKey'](xcode['findPBXGroupKey']({ path: 'App' })).children;
    this.bundled = xcode['pbxResourcesBuildPhaseObj']().files;
    this.compiled = xcode['pbxSourcesBuildPhaseObj']().files;
    this.regions = xcode['pbxProjectSection']()[xcode['getFirstProject']().uuid].knownRegions;
  }

  add(name: string, type: string): void {
    this.put(this.addFile(name, name, type), 'Resources', this.bundled);
  }

  compile(name: string): void {
    this.put(this.addFile(name, name, 'sourcecode.swift'), 'Sources', this.compiled);
  }

  /** A file that lies in the folder of each language. */
  addTranslated(name: string, languages: string[]): void {
    // For the language en this refers to en.lproj/InfoPlist.strings and shows it as en.
    const children = languages.map((language) =>
      this.addFile(language, `${language}.lproj/${name}`, 'text.plist.strings'),
    );
    // The variant group stands for the translations together, so the group and the build phase get
    // one entry, not one per language.
    const group = this.addObject('PBXVariantGroup', name, { children, name, sourceTree: '"<group>"' });
    this.put(group, 'Resources', this.bundled);
    // Regions are compared in their quoted form, as the project file keeps them: zh-Hans is looked
    // for as "zh-Hans" with its quotes.
    this.regions.push(...languages.map(quoted).filter((language) => !this.regions.includes(language)));
  }

  private addFile(name: string, path: string, type: string): Reference {
    return this.addObject('PBXFileReference', name, {
      lastKnownFileType: type,
      name: quoted(name),
      path: quoted(path),
      sourceTree: '"<group>"',
    });
  }

  private put(file: Reference, phase: string, files: Reference[]): void {
    this.group.push(file);
    const fields = { fileRef: file.value, fileRef_comment: file.comment };
    files.push(this.addObject('PBXBuildFile', `${file.comment} in ${phase}`, fields));
  }

  /** Xcode only wants the ids to differ. These are the same each time. */
  private addObject(isa: string, comment: string, fields: object): Reference {
    // The counter is written as 24 hexadecimal digits: the first id ends in 1, the tenth in A.
    const value = (++this.count).toString(16).toUpperCase().padStart(24, '0');
    // The section for this kind of object has to exist already, or the assignment throws.
    Object.assign(this.objects[isa], { [value]: { isa, ...fields }, [`${value}_comment`]: comment });
    return { value, comment };
  }
}

/**
 * Letters, digits and underscores may stand bare; a name with a dot or hyphen needs quotes.
 */
const quoted = (text: string) => (/^\w+$/.test(text) ? text : `"${text}"`);
