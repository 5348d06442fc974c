// A heap whose entries can also be found and removed by a key. V is a pointer; none is what comes back when there is
// nothing. The order of entries with equal priorities follows from the comparisons below: callers rely on it.
#pragma once

#include <functional>
#include <utility>
#include <vector>

template <class K, class V, class P>
class KeyedPriorityQueue {
public:
    int Count() const { return static_cast<int>(m_Heap.size()) - 1; }
    V Peek() const { return Count() ? m_Heap[1].value : V(); }

    void Enqueue(K key, V value, P priority) {
        const V head = Peek();
        m_Heap.push_back({key, std::move(value), priority});
        for (int i = Count(); i > 1 && IsHigher(priority, m_Heap[i / 2].priority); i /= 2)
            std::swap(m_Heap[i], m_Heap[i / 2]);
        NoticeHead(head);
    }

    V Dequeue() {
        if (!Count()) return V();
        const V head = Peek();
        TakeLast(1);
        Heapify(1);
        NoticeHead(V());
        return head;
    }

    V Remove(const K& key) {
        const int found = Find(key);
        if (!found) return V();
        const V head = Peek();
        const V removed = m_Heap[found].value;
        TakeLast(found);
        int i = found;
        for (; i > 1 && i <= Count() && m_Heap[i].priority < m_Heap[i / 2].priority; i /= 2)
            std::swap(m_Heap[i], m_Heap[i / 2]);
        if (i == found) Heapify(i);
        NoticeHead(head);
        return removed;
    }

    V Get(const K& key) const { return m_Heap[Find(key)].value; }

    // The first value that matches among those whose priority isn't after the given one.
    template <class Match>
    V FindByPriority(const P& priority, Match match, int i = 1) const {
        if (i > Count() || !IsHigher(m_Heap[i].priority, priority)) return V();
        if (match(m_Heap[i].value)) return m_Heap[i].value;
        const V found = FindByPriority(priority, match, 2 * i);
        return found ? found : FindByPriority(priority, match, 2 * i + 1);
    }

    // Both in the order of the heap.
    std::vector<K> Keys() const {
        std::vector<K> keys;
        for (int i = 1; i <= Count(); ++i)
            keys.push_back(m_Heap[i].key);
        return keys;
    }
    std::vector<V> Values() const {
        std::vector<V> values;
        for (int i = 1; i <= Count(); ++i)
            values.push_back(m_Heap[i].value);
        return values;
    }

    void Clear() { m_Heap.resize(1); }

    std::function<void(const V& oldHead, const V& newHead)> FirstElementChanged;

private:
    struct HeapNode {
        K key{};
        V value{};
        P priority{};
    };

    static bool IsHigher(const P& a, const P& b) { return !(b < a); }

    int Find(const K& key) const {
        for (int i = 1; i <= Count(); ++i) {
            if (m_Heap[i].key == key) return i;
        }
        return 0;
    }

    // The last entry takes the place of the one at i.
    void TakeLast(int i) {
        std::swap(m_Heap[i], m_Heap.back());
        m_Heap.pop_back();
    }

    void Heapify(int i) {
        int best = i;
        for (const int child : {2 * i, 2 * i + 1}) {
            if (child <= Count() && IsHigher(m_Heap[child].priority, m_Heap[best].priority)) best = child;
        }
        if (best == i) return;
        std::swap(m_Heap[i], m_Heap[best]);
        Heapify(best);
    }

    void NoticeHead(const V& before) {
        if (FirstElementChanged && before != Peek()) FirstElementChanged(before, Peek());
    }

    std::vector<HeapNode> m_Heap{HeapNode()};  // the first one stays empty, so the children of i are 2i and 2i + 1
};
