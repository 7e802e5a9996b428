/** More regulars of every country, who sing and answer but never sign in. */
export const crowd: Record<string, string[]> = {
  malaysia: names(`Aina Sofea, Jia Hui, Faizal Rahim, Deepa Raj, Kelvin Lau, Nadia Zain, Shu Ting, Amir Haziq,
    Yasmin Idris, Boon Keat, Thivya Kumar, Zul Hilmi, Pei Shan, Farah Izzati, Jun Hao, Melissa Anak Jugah,
    Irfan Syah, Li Ying, Praveen Das, Alya Maisara, Wai Kit, Suraya Noor, Ethan Chong, Mira Salleh`),
  singapore:
    names(`Jolene Koh, Hariz Yusri, Wen Xuan, Anjali Pillai, Ryan Teo, Shermaine Lim, Farhan Aziz, Kai Ling,
    Vikram Nathan, Denise Quek, Zhi Wei, Sarah D’Cruz, Irwan Shah, Yu Tong, Aaron Foo, Gwen Tay, Rizal Amin, Mei Xuan`),
  hongkong:
    names(`黃詠琳, 李柏言, 張芷晴, 吳啟軒, Kenny Lam, 馮樂瑤, 蔡俊彥, 羅曉彤, Crystal Ho, 許志謙, 葉穎妍, 譚子朗,
    鄭海晴, Marco Yip, 潘思敏, 盧卓楠, 周凱婷, 曾梓軒`),
  thailand:
    names(`แพรว, ต้นน้ำ, Benz, ข้าวหอม, Mint Suda, ธีรภัทร, ใบเตย, Arm Chai, น้ำหวาน, กานต์, Fern, ภูผา, ปลายฟ้า,
    Tae Wit, อิงฟ้า, โอม, Pang, ตะวัน`),
  vietnam:
    names(`Hoàng Yến, Tuấn Kiệt, Bích Ngọc, Gia Huy, Phương Linh, Hải Nam, Thảo Vy, Minh Khôi, Khánh An, Trọng Nghĩa,
    Diệu Hương, Nhật Quang, Mỹ Duyên, Anh Tú, Hồng Nhung, Quang Vinh, Tú Uyên, Bảo Châu`),
  japan:
    names(`田中 美月, 鈴木 颯太, Rina, 山本 千尋, 渡辺 悠, Sora, 加藤 結衣, 吉田 湊, Mio, 松本 航, 井上 彩花, Kenta,
    木村 詩織, 清水 陸, Nana, 森 拓海, 池田 紬, 阿部 健`),
  china:
    names(`陈思远, 王若溪, 李明泽, 张语桐, 刘星野, 赵可欣, 黄嘉树, 吴念慈, 徐川, 孙梦琪, 马知行, 朱砂, 胡一帆, 郭小棠,
    高远, 梁静好, 宋时雨, 谢南风, 韩雪融, 冯子墨, 董安, 萧宁, 程朝阳, 曹悠悠`),
};

/**
 * Turns a comma-separated text into a list, so that the names above can run over several lines. It
 * can be called before its place in the file because function declarations are hoisted. The order
 * is kept, and it matters: the uids are numbered by it.
 */
function names(list: string): string[] {
  // Trimming takes off the line breaks and indentation of the template texts but keeps spaces
  // inside a name, as in 'Melissa Anak Jugah'. A trailing comma would add a person with an empty
  // name.
  return list.split(',').map((name) => name.trim());
}
